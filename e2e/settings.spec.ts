/*
 * Checks that a choice made in settings takes effect, is kept and reaches the server, and what
 * happens when it is locked or can't be saved. The results are read in the page, in the requests
 * that the server fixture records, and through a second device or client of the same user. Choices
 * are saved by POST to the display preferences document `velmoria-next`, and tests find the saves
 * by that name. The last block works the television builds by keys.
 */
import type { Page } from "@playwright/test";
import { connect } from "../server/testing/connect";
import { expect, fillSignIn, test } from "./fixtures";
import { open, playEpisode } from "./playing";

const row = (page: Page, id: string) => page.getByTestId(`row-${id}`);
/** The page's own colour, as a theme sets it. */
const background = (page: Page) => page.locator("body").evaluate((body) => getComputedStyle(body).backgroundColor);

test("the language chosen for sound is heard in what plays next", async ({ page, server, signIn }) => {
  await signIn();
  await page.getByRole("link", { name: /^Account/ }).click();
  await page.getByTestId("settings-section-playback").click();
  await page.getByRole("button", { name: "Audio language: English" }).click();
  await page.getByRole("menuitem", { name: "French" }).click();
  await expect(page.getByRole("button", { name: "Audio language: French" })).toBeVisible();

  await playEpisode(page, server);
  // Moving the pointer brings up the player's controls, among them the Audio button.
  await page.mouse.move(300, 300);
  await page.getByRole("button", { name: "Audio" }).click();
  await expect(page.getByRole("radio", { name: /French/ })).toBeChecked();
});

test("a home row that is switched off is gone at once, and on the user's other devices", async ({
  page,
  context,
  browser,
  baseURL,
  signIn,
}) => {
  await signIn();
  await expect(row(page, "mylist")).toBeVisible();
  // The second device gets a copy of the signed-in state, IndexedDB included, before anything is
  // changed. What it shows later must therefore have come from the server and not from the copied
  // storage.
  const device = await browser.newContext({ baseURL, storageState: await context.storageState({ indexedDB: true }) });

  await open(page, "#/settings/appearance");
  await page.getByRole("switch", { name: "Show My List" }).click();
  // Moving a row as well lets the other device prove the order of the rows, not just the switch.
  await page.getByRole("button", { name: "Move Next Up up" }).click();
  await page.goBack();
  // Waiting for a row that stays makes sure home is drawn; on an empty page the count of zero
  // below would pass for nothing.
  await expect(row(page, "continue")).toBeVisible();
  await expect(row(page, "mylist")).toHaveCount(0);

  const other = await device.newPage();
  await other.goto("./#/settings/appearance");
  await expect(other.getByRole("switch", { name: "Show My List" })).not.toBeChecked();
  await expect(other.getByRole("switch", { name: /^Show / }).first()).toHaveAccessibleName("Show Next Up");
  await device.close();
});

test("settings that the administrator has fixed can be read, and not changed by keys either", async ({
  page,
  server,
  signIn,
}) => {
  // The lock is written through a separate client before Ben's page signs in, so the page meets it
  // from the start.
  const { call, userId } = await connect(server, "Ben", "desk");
  const locks = { Id: "velmoria-playback", Client: "velmoria-web", CustomPrefs: { policyLockPlayback: "true" } };
  await call(`/DisplayPreferences/velmoria-playback?userId=${userId}&client=velmoria-web`, { body: locks });
  await signIn("Ben");
  await open(page, "#/settings/playback");
  await expect(page.getByText(/^Set by your admin/)).toHaveCount(1);
  const autoplay = page.getByRole("switch", { name: "Autoplay next episode" });
  await autoplay.focus();
  await page.keyboard.press("Enter");
  await page.keyboard.press("Space");
  // Playwright would wait for a disabled control to become enabled; `force` sends the click all
  // the same.
  await autoplay.click({ force: true });
  await page.getByRole("button", { name: /^Streaming quality/ }).press("Enter");
  await expect(page.getByRole("menuitem")).toHaveCount(0);
  await expect(autoplay).toBeChecked();
  // An unchanged switch isn't enough: no save may have been sent either.
  expect(server.requests().filter(({ method, url }) => method === "POST" && url.includes("velmoria-next"))).toEqual([]);

  // The lock doesn't cover the whole page, so this choice still has to work.
  await page.getByRole("radio", { name: "Always" }).click();
  await expect(page.getByRole("radio", { name: "Always" })).toBeChecked();
});

test("a change that the server doesn't take is told", async ({ page, server, signIn }) => {
  await signIn();
  await open(page, "#/settings/appearance");
  server.control.fault({ path: "/DisplayPreferences/velmoria-next", method: "POST", status: 500 });
  // The wait begins before the click, and the click doesn't wait for what follows it, because an
  // open dialog holds the page until it is accepted.
  const told = page.waitForEvent("dialog");
  await page.getByRole("radio", { name: "Midnight" }).click({ noWaitAfter: true });
  const dialog = await told;
  // The user is to be told without the server's address or the path of the request.
  expect(dialog.message()).not.toMatch(/127\.0\.0\.1|DisplayPreferences/);
  await dialog.accept();
});

test("what is chosen while the server restarts holds through a reload, and reaches the server after it", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  // This client has to connect while the server still answers, before the restart below.
  const { call, userId } = await connect(server, "Ada", "desk");
  await open(page, "#/settings/appearance");
  server.control.restart({ ms: 5000 });
  await page.getByRole("radio", { name: "Midnight" }).click();
  await expect(page.getByRole("radio", { name: "Midnight" })).toBeChecked();
  await page.reload();
  await expect(page.getByRole("radio", { name: "Midnight" })).toBeChecked();
  const document = `/DisplayPreferences/velmoria-next?userId=${userId}&client=velmoria-web`;
  // Read through the second client, so the page's own memory can't make this pass. Polling covers
  // the time until the server is back and the choice has been sent.
  await expect.poll(async () => (await call(document)).text()).toContain("midnight");
});

test("the whole app wears a theme while it is built, and keeps it", async ({ page, server, signIn }) => {
  await signIn();
  await open(page, "#/settings/appearance");
  await page.getByRole("radio", { name: "Custom", exact: true }).click();
  // Hex 20, 40 and 60 are 32, 64 and 96, the form in which the browser reports the colour.
  await page.getByRole("textbox", { name: "Background hex" }).fill("#204060");
  await expect.poll(() => background(page)).toBe("rgb(32, 64, 96)");

  const opacity = page.getByRole("slider", { name: "Glass opacity" });
  // The body of the latest save as text, or undefined while there is none, so that it can be
  // polled.
  const lastSaved = () =>
    JSON.stringify(
      server.requests().findLast(({ method, url }) => method === "POST" && url.includes("velmoria-next"))?.body,
    );
  await expect.poll(lastSaved).toContain("#204060");
  await opacity.scrollIntoViewIfNeeded();
  const track = (await opacity.boundingBox())!;
  await page.mouse.move(track.x + 5, track.y + 10);
  await page.mouse.down();
  // The drag ends 40 pixels beyond the track, so the value has to stop at its upper limit of 200%.
  await page.mouse.move(track.x + track.width + 40, track.y + 10, { steps: 8 });
  await expect(opacity).toHaveAttribute("aria-valuetext", "200%");
  await page.mouse.up();
  await opacity.press("ArrowLeft");
  await expect(opacity).toHaveAttribute("aria-valuetext", "195%");
  // Leaving at once loses nothing.
  await page.goBack();
  // One key step down from 200% is 195%, saved as 1.95. The `\W+` passes over the quotes and colon
  // between name and number, escaped or not.
  await expect.poll(lastSaved).toMatch(/glassK\W+1\.95/);
  await page.reload();
  await expect.poll(() => background(page)).toBe("rgb(32, 64, 96)");
  await open(page, "#/settings/appearance");
  await expect(opacity).toHaveAttribute("aria-valuetext", "195%");
});

for (const { make, build, back } of [
  { make: "a page", build: "tizen", back: "Backspace" },
  { make: "an app", build: "device", back: "Escape" },
] as const) {
  test.describe(`on a television, as ${make}`, () => {
    test.use({ build, viewport: { width: 1920, height: 1080 } });

    test("the remote sets the screen's edges", async ({ page }) => {
      const press = async (...keys: string[]) => {
        for (const key of keys) await page.keyboard.press(key);
      };
      await page.goto("./?device=tv");
      await fillSignIn(page, "Ada", "ada");
      // Home places the focus itself when it is ready. Without this wait it could take the focus
      // back from the Account link.
      await expect(page.getByTestId("home-hero").getByRole("button", { name: /Resume|Play/ })).toBeFocused();
      await page.getByRole("link", { name: /^Account/ }).focus();
      await press("Enter");
      await expect(page.getByTestId("settings-section-appearance")).toBeFocused();

      // The list is longer than the screen, and what it opens stands beside the key all the same.
      await press("ArrowDown", "ArrowDown", "ArrowDown", "Enter");
      await expect(page.getByText(/^VELMORIA \d/)).toBeInViewport({ ratio: 1 });
      await expect(page.getByTestId("settings-section-about")).toBeInViewport({ ratio: 1 });
      await press("ArrowUp", "ArrowUp", "ArrowUp", "Enter");

      const adjust = page.getByTestId("settings-screen-edges");
      const margin = page.getByTestId("screen-edge-margin");
      const mark = page.getByTestId("screen-edge-top-left");
      await adjust.focus();
      await press("Enter");
      await expect(page.getByTestId("screen-edges-save")).toBeFocused();
      await press("ArrowLeft", "ArrowLeft");
      await expect(margin).toHaveText("Margin 1.7%");
      // The kept 2.5% is 48 of 1920 pixels. Two steps left bring it to 32 across and 18 down, both
      // 1.67% of their side and shown as 1.7%.
      expect(await mark.boundingBox()).toMatchObject({ x: 32, y: 18, width: 56, height: 56 });
      // Going back saves nothing, so the settings still show 2.5%.
      await press(back);
      await expect(page.getByTestId("settings-screen-edges-now")).toContainText("2.5%");

      await adjust.focus();
      await press("Enter");
      await expect(page.getByTestId("screen-edges-save")).toBeFocused();
      // The focus stays on the save button while the arrows change the margin, so Enter saves. One
      // step right from 48 pixels is 56, shown as 2.9%.
      await press("ArrowRight", "Enter");
      await expect(page.getByTestId("settings-screen-edges-now")).toContainText("2.9%");
      await expect(adjust).toBeFocused();
    });
  });
}
