import type { Page } from "@playwright/test";
import { expect, test } from "./fixtures";
import { playhead, resumeFilm } from "./playing";

const key = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: typeof name === "string" });
const remote = (page: Page) => page.getByTestId("cast-remote");

/** Picks the only other device of the user. */
const pickDevice = async (page: Page) => {
  await page.mouse.move(500, 200);
  await key(page, "Cast").click();
  await page.getByTestId("cast-sheet").getByText("READY").click();
  await expect(remote(page)).toBeVisible();
};

test("a film goes on in another window, is steered from here, and comes back to the second", async ({
  page,
  server,
  signIn,
  openAnother,
}) => {
  const tv = await openAnother();
  await signIn();
  await resumeFilm(page, server);
  await expect.poll(() => playhead(page)).toBeGreaterThan(121);
  await pickDevice(page);

  await expect.poll(() => playhead(tv)).toBeGreaterThan(121);
  await expect(page.locator("video")).toHaveCount(0);

  await key(page, "Pause").click();
  await expect.poll(() => playhead(tv)).toBe(0);
  await key(page, "Play").click();
  await expect.poll(() => playhead(tv)).toBeGreaterThan(121);

  const bar = (await page.getByRole("slider", { name: "Seek" }).boundingBox())!;
  await page.mouse.click(bar.x + bar.width / 2, bar.y + bar.height / 2);
  await expect.poll(() => playhead(tv)).toBeGreaterThan(590);

  await key(page, "Switch device").click();
  const there = await playhead(tv);
  await key(page, /^Play here/).click();
  await expect.poll(() => playhead(page)).toBeGreaterThan(there);
  expect(Math.abs((await playhead(page)) - there)).toBeLessThan(8);
  expect(await playhead(tv)).toBe(0);
});
