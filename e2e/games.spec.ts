import type { Page } from "@playwright/test";
import type { SampleServer } from "../server/createSampleServer";
import { expect, test } from "./fixtures";

/** The stars caught so far, in the latest save that the server was sent. */
const starsSaved = (server: SampleServer) => server.control.savedGame({ user: "Ada", rom: "starkeeper" })?.[5] ?? 0;

const play = async (page: Page, rest = "") => {
  await page.goto(`./#/games/play/rom/starkeeper${rest}`);
  await expect(page.getByTestId("game-screen")).toBeVisible();
  await expect(page.getByTestId("game-loading")).toHaveCount(0, { timeout: 60_000 });
  const emulator = page.frameLocator("[title='Star Keeper']").frameLocator("#game").locator("#game");
  await expect(emulator).toBeFocused();
};

/** The lamp flies to the right until it has so many. */
const catchStars = async (page: Page, server: SampleServer, count: number) => {
  await page.keyboard.down("ArrowRight");
  await expect.poll(() => starsSaved(server), { timeout: 60_000 }).toBeGreaterThanOrEqual(count);
  await page.keyboard.up("ArrowRight");
};

test("a game is played, saved, left, and goes on where it was left", async ({ page, server, signIn }) => {
  test.slow();
  await signIn();
  await play(page);
  await catchStars(page, server, 1);
  await expect(page.getByText(/^SAVED · \d\d:\d\d$/)).toBeVisible();
  await page.getByTestId("exit-game").click();
  await expect(page.getByTestId("game-screen")).toHaveCount(0, { timeout: 10_000 });
  const kinds = server.requests().map(({ url }) => /saves\/write\?.*kind=([\w-]+)/.exec(url)?.[1]);
  expect(kinds).toEqual(expect.arrayContaining(["save", "resume", "resume-shot"]));

  const before = starsSaved(server);
  await play(page, "/resume");
  await expect(page.getByText("RESUMED WHERE YOU LEFT OFF")).toBeVisible();
  await catchStars(page, server, before + 1);
  expect(starsSaved(server)).toBe(before + 1);
});
