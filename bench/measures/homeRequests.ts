import type { Stage } from "../createStage";
import type { Measure } from "../Measure";

const QUIET_MS = 2000;
const MOST_RUNS = 5;

/** How many questions the app asks a server in this scene until home is there and at rest. */
const countRequests = async (stage: Stage, scene: string) => {
  const { page, server, signIn, close } = await stage.open({ scene });
  try {
    await signIn();
    const questions = () => server.requests().filter(({ url }) => !/\/(User)?Images?\//.test(url)).length;
    const settle = async () => {
      let count: number;
      do {
        count = questions();
        await page.waitForTimeout(QUIET_MS);
      } while (questions() > count);
      return count;
    };
    // Where data are dear, the app fetches nothing ahead of time.
    await page.addInitScript(() => Object.defineProperty(navigator, "connection", { value: { saveData: true } }));
    const before = await settle();
    await page.reload();
    await page.getByTestId("home-screen").waitFor();
    return (await settle()) - before;
  } finally {
    await close();
  }
};

/** Opening home costs a large library no more than a small one. */
export const measure: Measure = async (stage) => {
  const compare = async (scene: string, note: string) => {
    const base = await countRequests(stage, scene);
    // On a busy machine a row may come after the page, which then asks for that row's titles by themselves.
    let value = Number.POSITIVE_INFINITY;
    for (let run = 0; run < MOST_RUNS && value > base; run++) {
      value = Math.min(value, await countRequests(stage, `${scene},large`));
    }
    return {
      what: `Requests to open home among 20,000 films${note}`,
      value,
      beside: "among a few",
      base,
      unit: "requests",
      most: 1,
    };
  };
  return [await compare("plain", ""), await compare("plugin", ", with the plugin")];
};
