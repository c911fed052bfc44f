import { expect, test } from "./fixtures";
import { heard, listenIn } from "./listening";
import { open } from "./playing";

test.beforeEach(({ context }) => listenIn(context));

test("an album plays from its first song to its last", async ({ page, signIn }) => {
  await signIn("Cleo");
  await open(page, "#/music");
  await page.getByRole("link", { name: "Postcards" }).click();
  await page.getByRole("button", { name: "Play", exact: true }).first().click();
  await expect.poll(async () => (await heard(page)).playing).toBe(true);

  const bar = page.getByTestId("now-playing-bar");
  for (const song of ["From the Pier", "From the Station", "From the Roof", "From Home"]) {
    await expect(bar).toContainText(song, { timeout: 15_000 });
    await expect.poll(async () => (await heard(page)).sec).toBeGreaterThan(1);
  }
  await expect.poll(async () => (await heard(page)).playing, { timeout: 15_000 }).toBe(false);
});
