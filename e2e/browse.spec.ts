/*
 * Walks through the app as a user would, with mouse, touch or a remote's keys, and checks that
 * titles open, play and lead back to where the user was. Most tests sign in, find a card by its
 * row and name, go to the title and return, then look at focus, scroll position or what is in
 * view. Loops repeat some journeys for several builds and screen sizes, since each combination
 * needs a browser set up for it. The large library adds long lists that are drawn in part, where
 * keeping one's place takes more than the browser's own scrolling.
 */
import type { Page } from "@playwright/test";
import { idOf } from "../server/formats";
import { expectOpenToAll } from "./expectOpenToAll";
import { expect, fillSignIn, test } from "./fixtures";
import { open } from "./playing";

/**
 * The same title can stand in several rows, so the search is kept to one part of the page. With a
 * string, exact keeps longer names that contain it from matching.
 */
const card = (page: Page, part: string, name: string | RegExp) =>
  page.getByTestId(part).getByRole("link", { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole("heading", { level: 1, name });
/** The key that starts a title on its page. */
const play = (page: Page) => page.getByRole("main").getByRole("button", { name: /^(Play|Resume)/ });

const TV = { width: 1920, height: 1080 };

test.describe("on a phone", () => {
  // Both builds have to pass the same journey, so it is written once and run for each.
  for (const build of ["browser", "device"] as const) {
    test.describe(build, () => {
      test.use({ build, viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

      test("signing in leads home, and a tap to a title's page and back to its place", async ({ page }) => {
        await page.goto("./?device=phone");
        await fillSignIn(page, "Ada", "ada");
        const film = card(page, "row-mylist", "Emberline");
        await film.tap();
        await expect(heading(page, "Emberline")).toBeVisible();
        await expect(play(page).first()).toBeVisible();
        await page.getByRole("button", { name: "Back" }).tap();
        // Asks for the card to be on screen without scrolling to it, which shows that the list
        // came back at its old position.
        await expect(film).toBeInViewport();
      });
    });
  }
});

test("quick details play a title, and lie over the same page again afterwards", async ({ page, signIn }) => {
  await signIn();
  await card(page, "row-mylist", "Northlight").click();
  const quick = page.getByRole("dialog", { name: "Northlight" });
  await quick.getByRole("button", { name: "Resume" }).click();
  await expect(page.locator("video")).toBeVisible();
  await page.goBack();
  await expect(quick).toBeVisible();
  // The player has to be gone altogether. One left hidden under the dialog would still be counted.
  await expect(page.locator("video")).toHaveCount(0);
  await quick.getByRole("button", { name: "Full details" }).click();
  await expect(heading(page, "Northlight")).toBeVisible();
  await page.getByRole("button", { name: "Back", exact: true }).click();
  await expect(card(page, "row-mylist", "Northlight")).toBeInViewport();
});

// The two ways of running differ in the keys that sign in and in the one that goes back. The lists
// hold key names mixed with the words to type, in the order they are pressed.
for (const { make, build, name, password, back } of [
  {
    make: "a page",
    build: "tizen",
    name: ["Ada", "ArrowDown"],
    password: ["ada", "ArrowDown", "Enter"],
    back: "Backspace",
  },
  { make: "an app", build: "device", name: ["Enter", "Ada", "Enter"], password: ["ada", "Enter"], back: "Escape" },
] as const) {
  test.describe(`on a television, as ${make}`, () => {
    test.use({ build, viewport: TV });

    test("the remote alone signs in, finds a title and returns to its card", async ({ page }) => {
      const press = async (...keys: readonly string[]) => {
        // The user's name and password are typed as text and the rest are pressed as keys.
        // Keyboard.press would reject "ada", which is no key name.
        for (const key of keys) await (/^ada$/i.test(key) ? page.keyboard.type(key) : page.keyboard.press(key));
      };
      await page.goto("./?device=tv");
      await expect(page.getByLabel("Username").first()).toBeFocused();
      await press(...name);
      await expect(page.getByLabel("Password").last()).toBeFocused();
      await press(...password);

      await expect(play(page).first()).toBeFocused();
      // Faster than the page can follow.
      await press("ArrowDown", "ArrowDown", "ArrowDown", "ArrowRight");
      const film = card(page, "row-mylist", "Northlight");
      await expect(film).toBeFocused();
      // There is no more in this row, and the ones above and below are reached by other keys.
      await press("ArrowRight");
      await expect(film).toBeFocused();

      await press("Enter");
      // The home page has a play button too, so it must be out of sight before the next check, or
      // that check could find the wrong one.
      await expect(page.getByTestId("home-screen")).toBeHidden();
      await expect(play(page).first()).toBeFocused();
      await press(back);
      await expect(film).toBeFocused();
      // The card must be practically whole on screen, with 0.99 leaving room for fractions of a
      // pixel.
      await expect(film).toBeInViewport({ ratio: 0.99 });
    });
  });
}

test("the middle mouse button opens a title in a tab of its own, and what is done there shows here", async ({
  page,
  context,
  signIn,
}) => {
  await signIn();
  const film = card(page, "row-mylist", "Emberline");
  // Starts waiting before the click and is awaited after it. Begun later, it could miss a tab that
  // opened at once.
  const opened = context.waitForEvent("page");
  await film.click({ button: "middle" });
  const tab = await opened;
  await expect(heading(tab, "Emberline")).toBeVisible();
  await tab.getByRole("button", { name: "Remove from My List" }).click();
  // Nothing is done in the first tab, so the card has to leave by itself. Northlight, still there,
  // shows that the row didn't simply vanish.
  await expect(film).toHaveCount(0);
  await expect(card(page, "row-mylist", "Northlight")).toBeVisible();
});

test("an open title that has left the library says so", async ({ page, server, signIn }) => {
  await signIn();
  await card(page, "row-mylist", "Northlight").click();
  await page.getByRole("button", { name: "Full details" }).click();
  await expect(page).toHaveURL(/title\//);
  // The last part of the address is the title's id, which the fault below uses to hit requests for
  // this title alone.
  const id = page.url().split("/").at(-1);
  server.control.fault({ path: `/**/${id}`, status: 404 });
  // A message sent before the page is listening is lost, so each pass sends it again. The short
  // timeout ends a failed pass quickly instead of waiting long on a message nobody heard.
  await expect(async () => {
    server.control.push({ type: "LibraryChanged" }); // heard once the live connection stands
    await expect(heading(page, "This title isn't here")).toBeVisible({ timeout: 1000 });
  }).toPass();
});

test("search finds a title while it is typed, and shows the results again on the way back", async ({
  page,
  signIn,
}) => {
  await signIn();
  await page.getByRole("link", { name: "Search" }).first().click();
  const field = page.getByTestId("search-input");
  await expect(field).toBeFocused();
  await page.keyboard.type("glass");
  const top = page.getByTestId("search-top-result");
  await expect(top).toHaveAccessibleName("Top result: Glass City");
  await page.getByText("Movies 1").click();
  // The top result belongs to the unfiltered view, so its absence shows that the filter has taken
  // hold before a card is chosen from the grid.
  await expect(top).toHaveCount(0);
  await card(page, "search-grid-movies", "Glass City").click();
  await page.getByRole("button", { name: "Full details" }).click();
  await expect(heading(page, "Glass City")).toBeVisible();

  // One step back from the full page must restore both the typed word and the chosen filter, as
  // the grid of movies is there again.
  await page.goBack();
  await expect(field).toHaveValue("glass");
  await expect(card(page, "search-grid-movies", "Glass City")).toBeVisible();
  await page.getByRole("button", { name: "Clear search" }).click();
  // With the field cleared, the earlier search is offered as a button.
  await expect(page.getByRole("button", { name: "glass" })).toBeVisible();
});

test.describe("in a large library", () => {
  test.use({ scene: "large" });

  test("a filtered list stands as it was left, however far the user had come", async ({ page, signIn }) => {
    await signIn();
    await page.getByTestId("primary-nav").getByRole("link", { name: "Movies" }).click();
    await page.getByText("Newest", { exact: true }).click();
    await page.getByRole("button", { name: "Comedy" }).click();
    const count = page.getByTestId("library-count");
    await expect(count).toHaveText(/^[\d,]+ titles · Comedy$/);

    // Past the first page of titles, which is all that a new visit has at first.
    const films = page.getByTestId("library-grid").getByRole("listitem");
    // The position within the whole list, which stays right even when just a part of it is drawn.
    // Counting the drawn items would not tell how far the user has come.
    const placeOfLast = async () => Number(await films.last().getAttribute("aria-posinset"));
    // Scrolling the last drawn film into view brings in more, so this repeats until one past 200
    // is reached.
    await expect(async () => {
      await films.last().scrollIntoViewIfNeeded();
      expect(await placeOfLast()).toBeGreaterThan(200);
    }).toPass();
    // Fixes the number now. A locator for the last film would be resolved anew after coming back
    // and could mean a different one.
    const far = page
      .getByTestId("library-grid")
      .locator(`[aria-posinset="${await placeOfLast()}"]`)
      .getByRole("link");
    const name = (await far.getAttribute("aria-label"))!;
    await far.click();
    await page.getByRole("button", { name: "Full details" }).click();
    await expect(heading(page, name)).toBeVisible();

    await page.goBack();
    await expect(far).toBeInViewport();
    await expect(far).toHaveAccessibleName(name);
    await expect(count).toHaveText(/Comedy$/);

    await page.reload();
    await expect(count).toHaveText(/Comedy$/);
    // After a reload the films have to be fetched again before the list is tall enough to scroll,
    // so the position is polled.
    await expect.poll(() => page.getByRole("main").evaluate((main) => main.scrollTop)).toBeGreaterThan(1000);
  });

  test("a season of 1,500 episodes opens at any of them, and what is pressed stays in place", async ({
    page,
    signIn,
  }) => {
    await signIn();
    // The address names episode 701, deep in the season, so the list has to open there without the
    // rows above having been scrolled through.
    await open(page, `#/title/${idOf("generated-series-0")}/${idOf("generated-series-0-s1e701")}`);
    const episode = (number: number) =>
      page.getByRole("button", { name: `Episode ${number}, Episode ${number}`, exact: true });
    await expect(episode(701)).toBeInViewport();
    await expect(page.getByText("Versions for E701")).toBeVisible();
    const next = episode(704);
    await next.scrollIntoViewIfNeeded();
    // Measured from the top of the window. Opening 704 closes the versions of 701 above it, and
    // without a correction the pressed row would jump up by their height.
    const placeOf = async () => (await next.boundingBox())!.y;
    const before = await placeOf();
    await next.click();
    await expect(page.getByText("Versions for E704")).toBeVisible();
    await expect(page.getByText("Versions for E701")).toHaveCount(0);
    expect(Math.abs((await placeOf()) - before)).toBeLessThan(5);
    // Of 1,500 episodes fewer than 150 may be in the page at once, which shows that the long list
    // is drawn in part.
    expect(await page.getByRole("listitem").count()).toBeLessThan(150);
  });

  test.describe("on a phone with large letters", () => {
    test.use({ build: "device", viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true });

    test("episodes stay where they are as those above them are no longer drawn", async ({ page, signIn }) => {
      await signIn();
      // Larger letters make the rows taller than usual. Turning off the browser's scroll anchoring
      // leaves it to the app to keep rows in place.
      await page.addStyleTag({ content: "body { text-size-adjust: 140% !important; overflow-anchor: none }" });
      await page.getByRole("link", { name: "Search" }).first().click();
      await page.getByRole("textbox").last().fill("Silent Harbour 1");
      await page.getByRole("link", { name: "Silent Harbour 1", exact: true }).last().click();
      const episode = (number: number) => page.getByRole("button", { name: `Episode ${number}, Episode ${number}` });
      const scrollTo = (number: number) => episode(number).evaluate((row) => row.scrollIntoView({ block: "start" }));
      const list = page.getByRole("group", { name: "Season 1 episodes" });
      // Taking the list's top off cancels the scrolling: a row at 900 in a list at 200 gives 700,
      // and after scrolling by 300, 600 less -100 gives 700 again.
      const placeInList = async () => (await episode(8).boundingBox())!.y - (await list.boundingBox())!.y;
      await scrollTo(1);
      const before = await placeInList();
      await scrollTo(8);
      await scrollTo(13);
      // Makes sure the first row is really no longer drawn, as otherwise nothing could have
      // shifted. The comparison after it allows less than half a pixel.
      await expect(episode(1)).toHaveCount(0);
      expect(await placeInList()).toBeCloseTo(before, 0);
    });
  });
});

for (const [device, viewport, build] of [
  ["phone", { width: 390, height: 844 }, "browser"],
  ["desktop", { width: 1440, height: 900 }, "browser"],
  ["television", TV, "tizen"],
] as const) {
  test.describe(`on a ${device}`, () => {
    test.use({ viewport, build });

    test("titles, results and lists shut nobody out", async ({ page, signIn }) => {
      await signIn();
      await page.getByTestId("home-hero").getByRole("button", { name: "Details" }).click();
      // Each page is awaited by something that stands on it when loaded, since examining a
      // half-drawn page would pass over what comes later.
      await expect(page.getByRole("heading", { name: "More like this" })).toBeVisible();
      await expectOpenToAll(page, "title");
      await page.goto("./#/search?q=red");
      await expect(page.getByTestId("search-top-result")).toBeVisible();
      await expectOpenToAll(page, "results");
      await page.goto("./#/genre/Drama");
      await expect(page.getByTestId("genre-movies")).toBeVisible();
      await expectOpenToAll(page, "genre");
    });
  });
}

for (const [phone, viewport] of [
  ["phone", { width: 844, height: 390 }],
  ["small phone", { width: 640, height: 360 }],
] as const) {
  test.describe(`on a ${phone} held sideways`, () => {
    test.use({ viewport });

    test("the film on show can be started without scrolling, and so it can on its page", async ({ page, signIn }) => {
      await signIn();
      const hero = page.getByTestId("home-hero");
      // A ratio of 1 asks for the whole button, which is hard to meet on screens just 390 and 360
      // high.
      await expect(hero.getByRole("button", { name: /Resume|Play/ })).toBeInViewport({ ratio: 1 });
      await hero.getByRole("button", { name: "Details" }).click();
      // The film on show has a button of the same name, so it must be gone before the one on the
      // title's page is looked for.
      await expect(hero).toBeHidden();
      await expect(play(page).first()).toBeInViewport({ ratio: 1 });
    });
  });
}
