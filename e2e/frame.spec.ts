/*
 * Tests what surrounds the app's pages: addresses and history, the ways back, the focus on a
 * television, and the room that bars and clocks take. The tests sign in, reach a page by a click,
 * a key or an address, and then check what is shown, where it stands or what has the focus.
 * `section` and `card` find the links they set out from, and `boxOf` measures. Groups choose the
 * build and the screen, and two loops repeat a test for several devices and for both settings of
 * motion.
 */
import type { Locator, Page } from "@playwright/test";
import { expectOpenToAll } from "./expectOpenToAll";
import { expect, test } from "./fixtures";

const home = (page: Page) => page.getByTestId("home-screen");
const section = (page: Page, name: string) => page.getByTestId("primary-nav").getByRole("link", { name });
/**
 * A card's name goes on after its title, so the pattern is tied only to the start. `name` goes in
 * unescaped, so a character such as "(" or "?" would act as part of the pattern.
 */
const card = (page: Page, row: string, name: string) =>
  page.getByTestId(`row-${row}`).getByRole("link", { name: new RegExp(`^${name}`) });

/**
 * Measures once and doesn't wait for movement to end. A part that isn't visible has no box, and
 * `!` would let that null through, so callers need a part that is shown.
 */
const boxOf = async (part: Locator) => (await part.boundingBox())!;

test("the browser's back and forward follow the user, from old addresses on", async ({ page, signIn }) => {
  await signIn();
  await section(page, "Movies").click();
  await expect(page).toHaveURL(/#\/movies$/);
  await page.goto("./#/shows/anime/Action");
  await expect(page).toHaveURL(/#\/anime\/Action$/);
  await expect(page.getByTestId("anime-screen")).toBeVisible();

  // One step leads to Movies. The old address must not stay in the history as an entry of its own,
  // or going back would land on it and be sent forward again.
  await page.goBack();
  await expect(page.getByTestId("library-screen")).toBeVisible();
  await page.goBack();
  await expect(home(page)).toBeVisible();
  await page.goForward();
  await expect(page.getByTestId("library-screen")).toBeVisible();
});

test("an address in the form of a path leads to its page", async ({ page, signIn }) => {
  await signIn();
  // A missing `href` becomes an empty text, which the next check turns down.
  const address = (await card(page, "mylist", "Northlight").getAttribute("href")) ?? "";
  expect(address).toMatch(/^#\/title\/./);
  // Only the first "#" is replaced, so "#/title/x" becomes "./title/x", a path below the app's
  // root.
  await page.goto(address.replace("#", "."));
  await expect(page.getByRole("heading", { name: "Northlight" }).first()).toBeVisible();
  await expect(page).toHaveURL(`./${address}`);
  await section(page, "Movies").click();
  // The path has to be gone from the address by now. Otherwise this link would lead to
  // "./title/x#/movies".
  await expect(page).toHaveURL("./#/movies");
});

test("the wheel scrolls a page while the pointer still rests on the bar that led to it", async ({ page, signIn }) => {
  await signIn();
  await section(page, "Movies").click();
  const heading = page.getByRole("heading", { level: 1, name: "Movies" });
  await expect(heading).toBeInViewport();
  // The wheel turns where the pointer is, and since the click that is still on the bar. Moving the
  // mouse first would defeat the test.
  await page.mouse.wheel(0, 400);
  await expect(heading).not.toBeInViewport();
});

test("a cover lends its light to the page", async ({ page, signIn }) => {
  await signIn();
  await section(page, "Music").click();
  await expect(page.getByRole("heading", { level: 1, name: "Music" })).toBeVisible();
  // Tried again until the canvas is fully opaque, so one that is there but still faded doesn't
  // pass.
  await expect(page.locator("canvas[width='96']")).toHaveCSS("opacity", "1");
});

test("an address that leads nowhere is home, and Back leaves it", async ({ page, signIn }) => {
  await signIn();
  await section(page, "Movies").click();
  await page.goto("./#/nonsense/1");
  await expect(home(page)).toBeVisible();
  // One step back has to reach Movies, without showing home a second time for the address that
  // leads nowhere.
  await page.goBack();
  await expect(page.getByTestId("library-screen")).toBeVisible();
});

test("Escape closes the menu over a dialog, and then the dialog", async ({ page, signIn }) => {
  await signIn();
  await card(page, "latestshows", "Red Cedar").click();
  const dialog = page.getByRole("dialog", { name: "Red Cedar" });
  await dialog.getByRole("radio", { name: /^Episode 2/ }).click({ button: "right" });
  const menu = page.getByTestId("title-menu");
  await expect(menu).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(menu).toBeHidden();
  // Without this check, an Escape that closed the menu and the dialog together would pass too.
  await expect(dialog).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(dialog).toBeHidden();
  await expect(home(page)).toBeVisible();
});

test.describe("on a television", () => {
  test.use({ build: "tizen", viewport: { width: 1920, height: 1080 } });

  const BACK = 10009;

  /** What the television's remote sends in place of a key that pages know. */
  const pressRemote = (page: Page, keyCode: number) =>
    page.evaluate((keyCode) => {
      // The event starts at whatever has the focus, or at the body if nothing has, and bubbles up
      // from there as a real key press would. Being cancelable, it lets a handler prevent the
      // default.
      const target = document.activeElement ?? document.body;
      target.dispatchEvent(new KeyboardEvent("keydown", { keyCode, bubbles: true, cancelable: true }));
    }, keyCode);

  test("the remote reaches a title and leads back to its card, and at home it ends the app", async ({
    page,
    signIn,
  }) => {
    // Runs before the page's own scripts on each load, so the app finds `tizen` from the start.
    // Ending the app only leaves a mark on the body, which the test can count.
    await page.addInitScript(() => {
      const exit = () => document.body.setAttribute("data-ended", "");
      Object.assign(globalThis, { tizen: { application: { getCurrentApplication: () => ({ exit }) } } });
    });
    await signIn();
    await expect(page.getByTestId("home-hero").getByRole("button", { name: /Resume|Play/ })).toBeFocused();
    await page.keyboard.press("ArrowDown");
    await page.keyboard.press("ArrowRight");
    await expect(card(page, "continue", "Glass City")).toBeFocused();

    // Enter stays down until the menu has opened and is let go only then, so the release falls on
    // a menu key that was never pressed. Back then has to return to the card.
    await page.keyboard.down("Enter");
    await expect(page.getByTestId("menu-play")).toBeFocused();
    await page.keyboard.up("Enter");
    await pressRemote(page, BACK);
    await expect(card(page, "continue", "Glass City")).toBeFocused();

    await page.keyboard.press("Enter");
    await expect(page.getByRole("heading", { level: 1, name: "Glass City" })).toBeVisible();
    await pressRemote(page, BACK);
    await expect(home(page)).toBeVisible();
    // The Back that leads home must not end the app as well. Only the next one, pressed at home,
    // may do that.
    await expect(page.locator("[data-ended]")).toHaveCount(0);
    await pressRemote(page, BACK);
    await expect(page.locator("[data-ended]")).toHaveCount(1);
  });

  test("a page stands where the user left it", async ({ page, signIn }) => {
    await signIn();
    await expect(page.getByTestId("home-hero").getByRole("button", { name: /Resume|Play/ })).toBeFocused();
    await section(page, "Movies").focus();
    await page.keyboard.press("Enter");
    const film = (name: string) => page.getByTestId("library-screen").getByRole("link", { name });
    await expect(film("Brightwater")).toBeFocused();
    // Moves on from the first film, where a freshly opened page puts the focus. Finding it on
    // "Cloud Farm" later shows that the place was remembered.
    await page.keyboard.press("ArrowRight");
    const heading = page.getByRole("heading", { level: 1, name: "Movies" });
    // Measured after the arrow key, since moving the focus may scroll the page, and before the
    // film opens.
    const { y } = await boxOf(heading);
    await page.keyboard.press("Enter");
    await expect(heading).toBeHidden();
    await pressRemote(page, BACK);
    await expect(film("Cloud Farm")).toBeFocused();
    await page.waitForTimeout(500); // a scroll would run by then
    expect((await boxOf(heading)).y).toBe(y);
  });

  test("a row follows the card in focus to its new place", async ({ page, signIn }) => {
    await signIn();
    const series = card(page, "nextup", "Farreach");
    await series.focus();
    // One step away and one back, so that the focus comes to the card by key presses and not only
    // by the call above.
    await page.keyboard.press("ArrowRight");
    await page.keyboard.press("ArrowLeft");
    await page.keyboard.press("Enter");
    await expect(page.getByRole("button", { name: "Play episode 2" })).toBeFocused();
    // The series stands at episode 2. With episode 4 marked as watched, its card has to go on to
    // E5, which can change its place in the row.
    await page.getByRole("button", { name: "Mark episode 4 watched" }).focus();
    await page.keyboard.press("Enter");
    await expect(page.getByRole("button", { name: "Mark episode 4 unwatched" })).toBeVisible();
    await pressRemote(page, BACK);
    await expect(series).toContainText("E5");
    await expect(series).toBeFocused();
    // The focus alone isn't enough: at least nine tenths of the card have to be in view at its new
    // place.
    await expect(series).toBeInViewport({ ratio: 0.9 });
  });

  test("an episode that was begun goes on with two presses", async ({ page, signIn }) => {
    await signIn();
    await card(page, "continue", "Red Cedar").focus();
    await page.keyboard.press("Enter");
    // The series opens on the episode that was begun, so the second Enter plays it without a
    // search through the list.
    await expect(page.getByRole("button", { name: "Play episode 7" })).toBeFocused();
    await page.keyboard.press("Enter");
    await expect(page).toHaveURL(/#\/play\//);
  });
});

test.describe("in a phone's browser", () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test("Back closes the menu that is open", async ({ page, signIn }) => {
    await signIn();
    // What nobody has answered, the browser takes for the same request as a phone's Back.
    await page.evaluate(() => window.addEventListener("keydown", (event) => event.stopImmediatePropagation(), true));
    const menu = page.getByRole("menu");
    // Done twice, because a menu opened after an earlier one was closed must answer Back as well.
    for (const _time of [1, 2]) {
      await card(page, "continue", "Northlight").click({ button: "right" });
      await expect(menu).toBeVisible();
      await page.keyboard.press("Escape");
      await expect(menu).toBeHidden();
    }
  });

  test("a finger reaches small keys beyond their edges, and what has the focus is clear of the tabs", async ({
    page,
    signIn,
  }) => {
    await signIn();
    await page.goto("./#/movies");
    const newest = page.getByRole("radio", { name: "Newest" });
    const key = await boxOf(newest);
    // Taps halfway across the key but 3 pixels above its top edge. For a key that begins at 200
    // the finger lands at 197, outside its box, and it still has to count.
    await page.touchscreen.tap(key.x + key.width / 2, key.y - 3);
    await expect(newest).toBeChecked();

    const tabs = await boxOf(page.getByRole("navigation", { name: "Primary" }));
    const films = page.getByTestId("library-grid").getByRole("link");
    // `nth` counts from 0, so these are the fourth and the seventh film. Focusing one scrolls it
    // into view, and its lower edge must then not reach below the top of the tabs.
    for (const place of [3, 6]) {
      await films.nth(place).focus();
      const film = await boxOf(films.nth(place));
      expect(film.y + film.height).toBeLessThanOrEqual(tabs.y);
    }
  });
});

test("the header keeps clear of a clock that the browser tells of late", async ({ page, context, signIn }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await signIn();
  const insets = { top: 47, topMax: 47 };
  // Sent after the page is drawn, so the header has to follow a change and not just read the value
  // at its start. The command uses the DevTools protocol, which Playwright offers for Chromium
  // only.
  await (await context.newCDPSession(page)).send("Emulation.setSafeAreaInsetsOverride", { insets });
  // Polled, since the layout follows the new inset a little later.
  await expect.poll(async () => (await boxOf(page.getByRole("link", { name: /^Account/ }))).y).toBeGreaterThan(47);
});

test.describe("on a phone", () => {
  test.use({ build: "device", viewport: { width: 412, height: 915 } });

  test("art fills the screen, and keys keep clear of its clock and home bar", async ({ page, signIn }) => {
    const [CLOCK, HOME_BAR] = [44, 24];
    await signIn();
    // Art begins at the very top, behind the clock, while the keys measured below have to start at
    // 44 or lower.
    const art = await boxOf(page.getByTestId("page-art-layer").first());
    expect(art.y).toBe(0);
    expect((await boxOf(page.getByRole("link", { name: "Search" }).first())).y).toBeGreaterThanOrEqual(CLOCK);
    const tabs = page.getByRole("navigation", { name: "Primary" });
    const bar = await boxOf(tabs);
    // 915 − 24 is 891, the lowest point that the tabs may reach.
    expect(bar.y + bar.height).toBeLessThanOrEqual(915 - HOME_BAR);

    await tabs.getByRole("link", { name: "Library" }).click();
    expect((await boxOf(page.getByTestId("library-top-movie"))).y).toBeGreaterThanOrEqual(CLOCK);
    await page.keyboard.press("Escape");
    await expect(home(page)).toBeVisible();
  });
});

test.describe("on a television of another make", () => {
  test.use({ build: "device", viewport: { width: 960, height: 540 } });

  test("the remote reaches a title and leads back", async ({ page, signIn }) => {
    await signIn();
    await page.goto("./?device=tv");
    const play = page.getByTestId("home-hero").getByRole("button", { name: /Resume|Play/ });
    await expect(play).toBeFocused();
    await page.keyboard.press("ArrowDown");
    await page.keyboard.press("ArrowRight");
    await expect(card(page, "continue", "Glass City")).toBeFocused();
    await page.keyboard.press("Enter");
    // Home's own key fits this name as well. That home is hidden, checked next, shows that the
    // focus is on the title's page.
    await expect(page.getByRole("button", { name: /^(Resume|Play)/ })).toBeFocused();
    await expect(home(page)).toBeHidden();
    await page.keyboard.press("Escape");
    await expect(card(page, "continue", "Glass City")).toBeFocused();
  });
});

for (const [device, build, width, height] of [
  ["a phone", "browser", 390, 844],
  ["a desktop", "browser", 1440, 900],
  ["a television", "tizen", 1920, 1080],
] as const) {
  test.describe(`on ${device}`, () => {
    test.use({ build, viewport: { width, height } });

    test("the frame shuts nobody out", async ({ page, signIn }) => {
      await signIn();
      // Each address comes with a part that shows its page is drawn. Without that wait, the look
      // could fall on the page before it.
      for (const [address, testId] of [
        ["home", "home-hero"],
        ["movies", "library-grid"],
        ["search", "search-input"],
        ["profiles", "profiles-screen"],
        ["settings/playback", "settings-content"],
        ["settings/appearance", "theme-choices"],
      ]) {
        await page.goto(`./#/${address}`);
        await expect(page.getByTestId(testId!)).toBeVisible();
        // The address goes along so that a failure names the page it was found on.
        await expectOpenToAll(page, address);
      }
    });
  });
}

for (const [reducedMotion, moves] of [
  ["no-preference", true],
  ["reduce", false],
] as const) {
  test(`with "${reducedMotion}" for motion, what waits ${moves ? "moves" : "stands still"}`, async ({
    page,
    server,
    signIn,
  }) => {
    // Set before the app opens, so that the app meets the wish for less motion from its first
    // load.
    await page.emulateMedia({ reducedMotion });
    await signIn();
    // Set after signing in, since it holds up every path. The search then gets no answer, and what
    // the page shows while it waits stays there to be looked at.
    server.control.fault({ path: "/**", hang: true });
    await page.goto("./#/search?q=north");
    await expect(page.getByRole("status", { name: "Searching for north" })).toBeVisible();
    // Motion here means an animation with a `transform` other than "none" in one of its keyframes.
    // One that only changes `opacity` doesn't count, so what waits may still fade when less motion
    // is asked for.
    const moving = await page.evaluate(() =>
      document
        .getAnimations()
        .flatMap(({ effect }) => (effect as KeyframeEffect).getKeyframes())
        .some(({ transform }) => transform && transform !== "none"),
    );
    expect(moving).toBe(moves);
  });
}
