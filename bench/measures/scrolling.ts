/*
 * Scrolls the film grid on two pages of the "large" scene, one cut down to 200 titles and one with
 * all of them, and compares the elements each holds and the work each scrolled frame costs. Each
 * page is walked to the end of its grid before its meter starts, so loading stays out of the
 * figures. The rounds alternate between the two pages, so a slow spell of the machine tends to
 * fall on both.
 */
import { connect } from "../../server/testing/connect";
import { createMeter } from "../createMeter";
import type { Stage } from "../createStage";
import type { Measure } from "../Measure";
import { median } from "../median";

const LIBRARY = "/Velmoria/Library";
const FEW = 200;
const ROUNDS = 8;
const STEPS = 30;
const STEP_PX = 240;
const FRAME_MS = 16;

/** All films, or as few as they are told to be, every one of them loaded. */
const openLibrary = async (stage: Stage, few?: number) => {
  const { page, server, signIn, close } = await stage.open({ scene: "large" });
  if (few) {
    const { read } = await connect(server, "Ada", "desk");
    const { Items } = await read(`${LIBRARY}?type=movie&limit=${few}`);
    // The count is cut along with the items: a total larger than the titles that come would keep
    // the loop below waiting for a last card that never appears.
    server.control.fault({ path: LIBRARY, status: 200, body: { Items, TotalRecordCount: few } });
  }
  await signIn();
  await page.evaluate(() => {
    location.hash = "#/movies";
  });
  const grid = page.getByTestId("library-grid");
  const cards = grid.getByRole("listitem");
  await cards.first().waitFor();
  const total = Number(await cards.first().getAttribute("aria-setsize"));

  // The end moves on as more titles come.
  await page.mouse.move(600, 500);
  while ((await cards.last().getAttribute("aria-posinset")) !== String(total)) {
    await grid.evaluate((element) => element.scrollIntoView({ block: "end" }));
    await page.waitForTimeout(FRAME_MS);
  }

  const meter = await createMeter(page);
  let drawn = 0;
  /** Scrolls up and down again. */
  const scroll = async () => {
    await page.bringToFront();
    return meter.workMs(async () => {
      // Up comes first, since loading has left the page at the end of the grid. Each way is 30
      // steps of 240 px, 7200 px in all.
      for (const way of [-1, 1]) {
        for (let step = 0; step < STEPS; step++) {
          await page.mouse.wheel(0, way * STEP_PX);
          await page.waitForTimeout(FRAME_MS);
        }
        // Keeps the highest count of all rounds, taken at the end of each way.
        drawn = Math.max(drawn, await page.locator("*").count());
      }
    });
  };
  return { total, scroll, drawn: () => drawn, close };
};

/** A library scrolls as smoothly as a small one, however many titles it has. */
export const measure: Measure = async (stage) => {
  const [few, all] = [await openLibrary(stage, FEW), await openLibrary(stage)];
  const work = { few: [] as number[], all: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    work.few.push(await few.scroll());
    work.all.push(await all.scroll());
  }
  await Promise.all([few.close(), all.close()]);

  const compare = (what: string, value: number, base: number, unit: string, most: number) => ({
    what: `${what} among ${all.total.toLocaleString("en")} titles`,
    value,
    beside: `among ${few.total}`,
    base,
    unit,
    most,
  });
  // A round is 30 steps up and 30 down, so a median of 90 ms of work counts as 1.5 ms a frame.
  return [
    compare("Elements on the page", all.drawn(), few.drawn(), "", 1.1),
    compare("Scrolling by a frame", median(work.all) / (2 * STEPS), median(work.few) / (2 * STEPS), "ms", 1.25),
  ];
};
