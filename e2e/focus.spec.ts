/*
 * Checks which element has the focus after a page opens, loads late, turns out to be empty or is
 * left by an arrow key, mostly on a television. The tests wait for a page's first focus, move on
 * with keys as a remote would, and read the focus again. Where a test needs a certain title or a
 * game request, it speaks to the sample server itself through `connect`. One group runs the same
 * tests on two builds, and the last test runs with the default settings.
 */
import type { Page } from "@playwright/test";
import { connect } from "../server/testing/connect";
import { expect, test } from "./fixtures";

const section = (page: Page, name: string) => page.getByTestId("primary-nav").getByRole("link", { name });

test.describe("on a television", () => {
  // The first test asks for the movie at index 5000, so the scene has to hold more than 5000 of
  // them.
  test.use({ build: "tizen", viewport: { width: 1920, height: 1080 }, scene: "plain,large" });

  test("a page that loads late leaves the focus to whoever has moved on", async ({ page, server, signIn }) => {
    await signIn();
    const play = page.getByRole("main").getByRole("button", { name: /^(Play|Resume)/ });
    await expect(play.first()).toBeFocused();
    const { read, userId } = await connect(server, "Ada", "desk");
    const { Items } = await read(
      `/Users/${userId}/Items?Recursive=true&IncludeItemTypes=Movie&StartIndex=5000&Limit=1`,
    );
    // Set only now, because it slows every path: the sign-in and the lookup above would have to
    // wait as well.
    server.control.fault({ path: "/**", delayMs: 2000 });

    await page.evaluate((hash) => {
      location.hash = hash;
    }, `#/title/${Items[0].Id}`);
    // Home has to be gone before the focus moves, so that the move happens while the title's page
    // is still loading.
    await expect(page.getByTestId("home-screen")).toBeHidden();
    await section(page, "Home").focus();
    await page.keyboard.press("ArrowRight");
    await expect(section(page, "Movies")).toBeFocused();
    // The same locator found home's key before. Now it finds the title's, which shows that the
    // late answers are in.
    await expect(play).toBeVisible();
    await page.waitForTimeout(300); // some frames, in which it would take the focus
    await expect(section(page, "Movies")).toBeFocused();
  });

  test("with its keyboard closed, a search has the focus on what was found", async ({ page, signIn }) => {
    await signIn();
    await section(page, "Home").press("ArrowRight");
    await page.evaluate(() => {
      location.hash = "#/search";
    });
    await expect(page.getByTestId("search-input")).toBeFocused();
    await page.keyboard.type("glass");
    // The result has to be there before the key is sent, as it is what should receive the focus.
    await expect(page.getByTestId("search-top-result")).toBeVisible();
    // Playwright's keyboard goes by key names, so a bare key code is sent as an event made by
    // hand. It bubbles, so listeners above the field hear it too.
    await page.getByTestId("search-input").evaluate((field) => {
      field.dispatchEvent(new KeyboardEvent("keydown", { keyCode: 65376, bubbles: true }));
    });
    await expect(page.getByTestId("search-top-result")).toBeFocused();
  });
});

test.describe("on a television without titles", () => {
  test.use({ build: "tizen", viewport: { width: 1920, height: 1080 }, scene: "empty" });

  test("the focus stays on the key that led to an empty page", async ({ page, signIn }) => {
    await signIn();
    await section(page, "Movies").focus();
    await page.keyboard.press("Enter");
    await expect(page.getByText("Nothing in the library yet.")).toBeVisible();
    await expect(section(page, "Movies")).toBeFocused();
  });
});

// `as const` keeps each `build` a literal. As a plain string it would not fit the option's type.
for (const { make, build, viewport } of [
  { make: "a page", build: "tizen", viewport: { width: 1920, height: 1080 } },
  { make: "an app", build: "device", viewport: { width: 960, height: 540 } },
] as const) {
  test.describe(`on a television, as ${make}`, () => {
    test.use({ build, viewport });

    test("a library opens with the focus on its first title", async ({ page, signIn }) => {
      await signIn();
      // `signIn` opens the app without this query, so it is loaded once more as a television.
      await page.goto("./?device=tv");
      await expect(page.getByTestId("home-hero").getByRole("button", { name: /Resume|Play/ })).toBeFocused();
      await section(page, "Movies").focus();
      await page.keyboard.press("Enter");
      await expect(page.getByTestId("library-grid").getByRole("link").first()).toBeFocused();
    });

    test("the games open at their top, with what plays the first one in view", async ({ page, server, signIn }) => {
      const { call } = await connect(server, "Ada", "desk");
      const platform = { id: 18, name: "Nintendo Entertainment System", slug: "nes" };
      // Requested before the app opens, so that the games page has something on the way to show.
      await call("/Velmoria/Sources/games/requests/get", { body: { igdbId: 509, platform } });
      await signIn();
      await page.goto("./?device=tv");
      await expect(page.getByTestId("home-hero").getByRole("button", { name: /Resume|Play/ })).toBeFocused();
      await section(page, "Games").focus();
      await page.keyboard.press("Enter");
      // Both parts are awaited before anything is measured, since content that comes later could
      // shift the page. They may lie outside the view, so being attached is enough.
      await expect(page.getByText("Game requests")).toBeAttached();
      await expect(page.getByTestId("games-on-the-way")).toBeAttached();
      const play = page.getByTestId("games-screen").getByRole("button", { name: "Play", exact: true });
      await expect(play).toBeFocused();
      await expect(play).toBeInViewport({ ratio: 1 });
      const bar = (await page.getByTestId("top-bar").boundingBox())!;
      const heading = (await page.getByRole("heading", { name: "Games", exact: true }).boundingBox())!;
      // The heading has to begin below the bar, with less than one pixel of tolerance. Under a bar
      // that ends at 80, a heading at 79.5 passes and one at 79 fails.
      expect(heading.y).toBeGreaterThan(bar.y + bar.height - 1);
    });

    test("the bar above the page ends at its last key", async ({ page, signIn }) => {
      await signIn();
      await page.goto("./?device=tv");
      await expect(page.getByTestId("home-hero").getByRole("button", { name: /Resume|Play/ })).toBeFocused();
      const account = page.getByTestId("top-bar").getByRole("link", { name: /^Account/ });
      await account.focus();
      // Nothing follows Account in the bar, so the press must neither wrap round nor drop into the
      // page.
      await page.keyboard.press("ArrowRight");
      await expect(account).toBeFocused();
    });
  });
}

test("what the arrow keys reach stands clear of the bar above the page", async ({ page, signIn }) => {
  await signIn();
  const bar = (await page.getByTestId("top-bar").boundingBox())!;
  const rows = page.getByTestId("home-screen").getByRole("group");
  // With at least seven rows, four steps up from the last one end at the third, short of the top.
  await expect.poll(() => rows.count()).toBeGreaterThan(6);
  await rows.last().getByRole("link").first().focus();
  for (let row = 0; row < 4; row++) {
    // A handle stays with this one card, while the `:focus` locator would follow the focus. That
    // is how the check below can tell that the focus has left it.
    const left = await page.locator(":focus").elementHandle();
    await page.keyboard.press("ArrowUp");
    expect(await left?.evaluate((card) => card === document.activeElement)).toBe(false);
    // Polled, since the page may still be scrolling when the focus has already moved.
    await expect.poll(async () => (await page.locator(":focus").boundingBox())!.y).toBeGreaterThan(bar.y + bar.height);
  }
});
