import type { Stage } from "../createStage";
import type { Measure } from "../Measure";

const QUIET_MS = 2000;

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
  const compare = async (scene: string, note: string) => ({
    what: `Requests to open home among 20,000 films${note}`,
    value: await countRequests(stage, `${scene},large`),
    beside: "among a few",
    base: await countRequests(stage, scene),
    unit: "requests",
    most: 1,
  });
  return [await compare("plain", ""), await compare("plugin", ", with the plugin")];
};
