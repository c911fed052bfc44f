import type { Page } from "@playwright/test";
import { createAnswerMeter } from "../createAnswerMeter";
import type { Stage } from "../createStage";
import type { Measure } from "../Measure";
import { median } from "../median";

const RUNS = 7;
const STEPS = 12;
const CARD = "[data-testid^='row-'] [role='link']";
const GRID_CARD = "[data-testid='library-grid'] [role='link']";
const PLAY = "[role='main'] [role='button']";
/** The page has drawn what lies out of view by then. */
const SETTLE_MS = 1500;

const openTelevision = async (stage: Stage, scene?: string) => {
  const opened = await stage.open({ scene, build: "tizen" });
  await opened.page.setViewportSize({ width: 1920, height: 1080 });
  const meter = await createAnswerMeter(opened.page);
  await opened.signIn();
  return { ...opened, meter };
};

type Television = Awaited<ReturnType<typeof openTelevision>>;

const readRules = (page: Page) =>
  page.evaluate(() =>
    [...document.styleSheets].flatMap(({ cssRules }) => Array.from(cssRules, ({ cssText }) => cssText)).join("\n"),
  );

/** How long the same elements take in a page that puts them there at once, when a key is pressed. */
const timeBare = async ({ page, url, meter }: Television, { html, rules }: { html: string; rules: string }) => {
  await page.goto(`${url}config.js`);
  await page.evaluate(
    ({ html, rules }) => {
      document.head.append(Object.assign(document.createElement("style"), { textContent: rules }));
      document.body.innerHTML = "";
      const draw = () => {
        document.body.innerHTML = html;
        document.querySelector<HTMLElement>("[role='main'] [tabindex='0']")?.focus();
      };
      addEventListener("keydown", draw, { once: true });
    },
    { html, rules },
  );
  await meter.expect("[tabindex='0']");
  return (await meter.time([() => page.keyboard.press("a")]))[0]!;
};

const timePages = async (stage: Stage) => {
  const television = await openTelevision(stage);
  const { page, url, meter, close } = television;
  const names = ["start", "title", "back"] as const;
  const times = { start: [] as number[], title: [] as number[], back: [] as number[] };
  const bare = { start: [] as number[], title: [] as number[], back: [] as number[] };
  try {
    for (let run = 0; run < RUNS; run++) {
      const html = { start: "", title: "", back: "" };
      const time = async (name: (typeof names)[number], task: () => Promise<unknown>) => {
        times[name].push((await meter.time([task]))[0]!);
        html[name] = await meter.html();
        await page.waitForTimeout(SETTLE_MS);
      };
      await page.goto("about:blank");
      await time("start", () => page.goto(url, { waitUntil: "commit" }));
      await page.locator(CARD).nth(1).focus();
      await page.waitForTimeout(SETTLE_MS);
      await meter.expect(PLAY);
      await time("title", () => page.keyboard.press("Enter"));
      await meter.expect(CARD);
      await time("back", () => page.keyboard.press("Backspace"));
      const rules = await readRules(page);
      for (const name of names) bare[name].push(await timeBare(television, { html: html[name], rules }));
    }
  } finally {
    await close();
  }
  return { times, bare };
};

/** Down is held in a library, through rows that nobody has seen yet. */
const timeHeldKey = async (stage: Stage) => {
  const { page, url, meter, close } = await openTelevision(stage, "large");
  try {
    await page.goto(`${url}#/movies`);
    await page.reload();
    await page.locator(GRID_CARD).first().focus();
    await page.waitForTimeout(SETTLE_MS);
    await meter.expect(GRID_CARD);
    return await meter.time(Array.from({ length: STEPS }, () => () => page.keyboard.down("ArrowDown")));
  } finally {
    await close();
  }
};

/** A television answers its remote about as soon as it can draw what it is asked for. */
export const measure: Measure = async (stage) => {
  const { times, bare } = await timePages(stage);
  const held = await timeHeldKey(stage);
  const result = (what: string, value: number[], base: number[], most: number) => ({
    what: `A television's work ${what}`,
    value: median(value),
    beside: "the same elements put there at once",
    base: median(base),
    unit: "ms",
    most,
  });
  // About six times slower, a television shows what takes four times as long as its bare elements within some 200 ms. A
  // start has to read the app's code before, which takes it twice as long as they do.
  return [
    result("from a card to its title's Play key", times.title, bare.title, 4),
    result("back to the card", times.back, bare.back, 4),
    result("from the start to home's first row", times.start, bare.start, 6),
    result("for each step of a held key, in a library", held, bare.back, 1.5),
  ];
};
