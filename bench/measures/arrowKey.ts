import { connect } from "../../server/testing/connect";
import { recommendedHomeRows } from "../../src/source/defaultSettings";
import { PLATFORM_ROWS } from "../../src/source/homeRows";
import { NEXT_PREFS_ID, PREFS_CLIENT } from "../../src/source/preferenceDocuments";
import { createMeter } from "../createMeter";
import type { Stage } from "../createStage";
import type { Measure } from "../Measure";
import { median } from "../median";

const CARDS = "[data-testid^='row-'] [role='link']";
/** They move between these rows, which are the first ones on both pages. */
const WALK = ["ArrowRight", "ArrowRight", "ArrowDown", "ArrowRight", "ArrowLeft", "ArrowUp", "ArrowLeft"];
const WALKED_ROWS = ["trending", "latestmovies"];
const ROUNDS = 6;
/** The page has scrolled after the focus by then. */
const SETTLE_MS = 600;

type Work = Record<"sideways" | "upright", number[]>;

/** A television's home with no rows but those walked through, or with all that there are. */
const openHome = async (stage: Stage, wanted: "few" | "all") => {
  const { page, server, signIn, close } = await stage.open({ scene: "large", build: "tizen" });
  const { call, read, userId } = await connect(server, "Ada", "desk");
  const movies = `/Users/${userId}/Items?Recursive=true&IncludeItemTypes=Movie`;
  const { Items } = await read(`${movies}&Fields=Genres,Overview&Limit=${24 * PLATFORM_ROWS.length}`);
  const found = PLATFORM_ROWS.map(({ legacyId }, place) => [legacyId, Items.slice(24 * place, 24 * (place + 1))]);
  server.control.fault({ path: "/Velmoria/DiscoveryRows", status: 200, body: { rows: Object.fromEntries(found) } });
  for (const { Id } of Items.slice(0, 30)) server.control.userData({ user: "Ada", item: Id, IsFavorite: true });

  const isWalked = ({ id }: { id: string }) => WALKED_ROWS.includes(id);
  const others = recommendedHomeRows.filter((row) => !isWalked(row));
  const homeRows = [
    ...recommendedHomeRows.filter(isWalked),
    ...others.map((row) => ({ ...row, enabled: wanted === "all" })),
  ];
  await call(`/DisplayPreferences/${NEXT_PREFS_ID}?userId=${userId}&client=${PREFS_CLIENT}`, {
    body: { CustomPrefs: { settings: JSON.stringify({ homeRows }) } },
  });

  await page.setViewportSize({ width: 1920, height: 1080 });
  await signIn();
  const cards = page.locator(CARDS);
  let count = 0;
  // Rows get the rest of their cards while the page rests.
  while (count === 0 || count < (await cards.count())) {
    count = await cards.count();
    await page.waitForTimeout(2000);
  }
  await cards.first().focus();
  await page.waitForTimeout(SETTLE_MS);
  return { page, meter: await createMeter(page), count, close };
};

/** A remote's arrow keys cost about the same on a home full of rows as on one with a few. */
export const measure: Measure = async (stage) => {
  const [few, all] = [await openHome(stage, "few"), await openHome(stage, "all")];
  const walk = async ({ page, meter }: typeof few, work: Work) => {
    await page.bringToFront();
    for (const key of WALK) {
      const ms = await meter.workMs(async () => {
        await page.keyboard.press(key);
        await page.waitForTimeout(SETTLE_MS);
      });
      work[/Up|Down/.test(key) ? "upright" : "sideways"].push(ms);
    }
  };
  const work = { few: { sideways: [], upright: [] } as Work, all: { sideways: [], upright: [] } as Work };
  for (let round = 0; round < ROUNDS; round++) {
    await walk(few, work.few);
    await walk(all, work.all);
  }
  await Promise.all([few.close(), all.close()]);

  return (["sideways", "upright"] as const).map((way) => ({
    what: `An arrow key ${way} on a television's home with ${all.count} cards`,
    value: median(work.all[way]),
    beside: `with ${few.count}`,
    base: median(work.few[way]),
    unit: "ms",
    most: 3,
  }));
};
