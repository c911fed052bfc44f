/*
 * Exercises the book reader and the audiobook player in a browser against a sample server that the
 * tests can steer, and checks above all that a reader's place survives. A test signs in, opens a
 * book, turns pages and then compares first words or progress, on the page itself or on a second
 * device. The place lives both in the browser's storage and on the server, so some tests cut one
 * off from the other and watch which side gives way. Page turns, place reports and syncing settle
 * late, which is why many checks poll instead of looking once. The remaining tests cover books
 * that are locked, damaged, carelessly made or read from right to left.
 */
import type { Page } from "@playwright/test";
import type { SampleServer } from "../server/createSampleServer";
import { idOf } from "../server/formats";
import { connect } from "../server/testing/connect";
import { expectOpenToAll } from "./expectOpenToAll";
import { expect, test } from "./fixtures";
import { heard, listenIn, pressMediaKey } from "./listening";
import { open } from "./playing";
import { chapterOf, closeBook, firstWords, isOpen, progress, readBook, turn } from "./reading";

/**
 * Searches the raw stored text, so a missing entry counts as nothing unsent. It has to run on a
 * page of the app, since storage belongs to an origin.
 */
const hasUnsent = (page: Page) =>
  page.evaluate(() => (localStorage.getItem("velmoria-book-places") ?? "").includes("unsent"));

/** The share of a book that the server knows as read. */
const placeOn = async (server: SampleServer, word: string) => {
  // Reads over a connection of its own, so the answer is what has reached the server and not what
  // the page believes. A stored 5_000_000 comes back as 0.5.
  const { read, userId } = await connect(server, "Ada", "desk");
  const { UserData } = await read(`/Users/${userId}/Items/${idOf(word)}`);
  return UserData.PlaybackPositionTicks / 10_000_000;
};

test("a book opened at a chapter goes on at the same page on another device", async ({
  page,
  server,
  signIn,
  openAnother,
}) => {
  await signIn();
  await open(page, "#/books");
  await page.getByRole("link", { name: "The Lamplighter's Almanac by Maren Holt" }).first().click();
  await page.getByRole("button", { name: "Read What the Ferry Brought" }).click();
  await isOpen(page);
  expect(await firstWords(page)).toContain("What the Ferry Brought");
  // Counting the opening page as 1, the turns go to 2, 3, 4, 3 and 2: a plain turn, right key,
  // right edge, left key, left edge. The words at the end must therefore equal those of the second
  // page.
  await turn(page);
  const second = await firstWords(page);
  await turn(page, () => page.keyboard.press("ArrowRight"));
  await turn(page, () => page.mouse.click(1100, 400));
  await turn(page, () => page.keyboard.press("ArrowLeft"));
  await turn(page, () => page.mouse.click(100, 400));
  const words = await firstWords(page);
  expect(words).toBe(second);
  await closeBook(page);
  await expect(page.getByText("% READ")).toBeVisible();

  const other = await openAnother();
  await readBook(other, "lamplighter");
  await expect.poll(() => firstWords(other)).toBe(words);

  // Pages begin elsewhere on a phone. Opening the book there moves no place.
  const place = await placeOn(server, "lamplighter");
  await closeBook(other);
  await other.setViewportSize({ width: 390, height: 844 });
  await readBook(other, "lamplighter");
  await closeBook(other);
  await expect(other.getByText("% READ")).toBeVisible();
  // Exact equality, so even a slight rewrite of the place, such as rounding it to the start of a
  // phone page, would fail here.
  expect(await placeOn(server, "lamplighter")).toBe(place);

  // Nor does a look at the last chapter, though its page may be the book's last.
  await other
    .getByRole("button", { name: /^Read (?!again)/ })
    .last()
    .click();
  await isOpen(other);
  // Closing before the last chapter has really been shown would leave the place unmoved for the
  // wrong reason, so the progress has to pass the half first.
  await expect.poll(() => progress(other)).toBeGreaterThan(50);
  await closeBook(other);
  expect(await placeOn(server, "lamplighter")).toBe(place);
});

test("a book that lies open goes on where another device has read to", async ({ page, server, signIn }) => {
  await signIn();
  await readBook(page, "lamplighter");
  server.control.userData({ user: "Ada", item: "lamplighter", PlaybackPositionTicks: 5_000_000 });
  // A test can't easily hide a real tab, so the property on the document shadows the built-in one
  // and the event is sent by hand. It must be configurable, or the second pass could not define it
  // again.
  for (const state of ["hidden", "visible"]) {
    await page.evaluate((state) => {
      Object.defineProperty(document, "visibilityState", { configurable: true, value: state });
      document.dispatchEvent(new Event("visibilitychange"));
    }, state);
  }
  await expect.poll(() => progress(page)).toBeGreaterThan(40);
  await closeBook(page);
  // The page started at the beginning of the book, and closing it must not write that older place
  // over the 0.5 set from outside.
  expect(await placeOn(server, "lamplighter")).toBe(0.5);
});

test("larger letters and another theme keep the place", async ({ page, signIn }) => {
  await signIn();
  await readBook(page, "winter-road");
  // Moves well away from the start, where a lost place would look the same as a kept one.
  for (let pages = 0; pages < 3; pages += 1) await turn(page);
  const words = await firstWords(page);
  // The share is told a moment after the page has turned.
  await expect.poll(() => progress(page)).toBeGreaterThan(0);
  const share = await progress(page);
  await page.getByRole("radio", { name: "Sepia" }).click();
  await page.getByRole("button", { name: "Larger text" }).click();
  // Going back to the first size makes the pages break where they did before, so words and share
  // can be compared exactly. The theme stays changed.
  await page.getByRole("button", { name: "Smaller text" }).click();
  await expect.poll(() => firstWords(page)).toBe(words);
  await expect.poll(() => progress(page)).toBe(share);
});

for (const [where, share] of [
  ["further", 0.8],
  ["less far", 0.0001],
] as const)
  test(`what was read offline while another device went on ${where}`, async ({ page, server, signIn }) => {
    await signIn();
    await readBook(page, "lamplighter");
    // Cuts off the browser alone. The test process still reaches the server, which lets it play
    // the other device below.
    await page.context().setOffline(true);
    await turn(page);
    // The place must be in storage before the page is left, or there would be nothing to send
    // later.
    await expect.poll(() => hasUnsent(page)).toBe(true);
    // Taken after the offline turn, so the other device has the later date in both cases. The
    // outcome then hangs on how far each has read, not on who was last.
    const LastPlayedDate = new Date().toISOString();
    const PlaybackPositionTicks = share * 10_000_000;
    server.control.userData({ user: "Ada", item: "lamplighter", PlaybackPositionTicks, LastPlayedDate });
    // Leaving while still offline ends the running app, so the unsent place can't go out from
    // memory. The fresh start has to find it in storage.
    await page.goto("about:blank");
    await page.context().setOffline(false);
    await page.goto("./");
    await expect.poll(() => hasUnsent(page)).toBe(false);
    const isTheirs = (await placeOn(server, "lamplighter")) === share;
    // One turned page lies between the two shares. The server keeps 0.8, which is further on,
    // while 0.0001 gives way to what was read offline.
    expect(isTheirs).toBe(share === 0.8);
  });

test("a saved book can be read without the server, and its place gets there later", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await open(page, `#/books/${idOf("harbour-birds")}`);
  await page.getByTestId("save-offline").click();
  // Taking the server away before the saving is done would leave an incomplete book behind.
  await expect(page.getByTestId("saved-offline")).toBeVisible();

  server.control.offline();
  // The reload drops what the page held in memory, so the book has to come from what was saved.
  await page.reload();
  await open(page, "#/books");
  await page
    .getByRole("link", { name: /^A Field Guide to Harbour Birds/ })
    .first()
    .click();
  await page.getByRole("button", { name: "Start reading" }).click();
  await isOpen(page);
  await turn(page);
  await closeBook(page);
  await expect(page.getByText("% READ")).toBeVisible();

  server.control.online();
  // Nothing is pressed after the server returns: the page has to send the place of its own accord.
  await expect.poll(() => placeOn(server, "harbour-birds")).toBeGreaterThan(0);
});

test("an audiobook goes on where it was left, also in a file too short for the server", async ({
  page,
  context,
  server,
  signIn,
  openAnother,
}) => {
  await listenIn(context);
  server.control.behave({ silenceMs: 500 });
  await signIn();
  await open(page, "#/books");
  await page
    .getByRole("link", { name: /^The Harbour Hours/ })
    .first()
    .click();
  await page.getByRole("button", { name: "Listen to Slack Water" }).click();
  await expect.poll(async () => (await heard(page)).sec).toBeGreaterThan(0.3);
  await pressMediaKey(page, "seekto", 70);
  // Passing 70.5 shows that the sound really runs on after the jump, and not just that the
  // position was set to 70.
  await expect.poll(async () => (await heard(page)).sec).toBeGreaterThan(70.5);
  await page.getByRole("button", { name: "Listen to Slack Water" }).click();
  await expect.poll(async () => (await heard(page)).playing).toBe(false);
  await expect(page.getByText("12% READ")).toBeVisible();
  await page.getByRole("button", { name: "Stop and close player" }).click();

  const other = await openAnother();
  await open(other, "#/books");
  await other.getByRole("region", { name: "Continue reading" }).getByRole("button", { name: "Listen" }).click();
  const bar = other.getByTestId("now-playing-bar");
  await expect(bar).toContainText("Slack Water");
  // Accepts 1:10 to 1:19, since the second device resumes a little after 70 seconds and keeps
  // playing while the test looks.
  await expect(bar.getByText(/1:1\d/)).toBeVisible();
});

test("nothing in a book runs, and it asks for nothing", async ({ page, server, signIn }) => {
  await signIn();
  await readBook(page, "clever-page");
  // The checks below are for things that did not happen. They mean something once the book's text
  // has been shown and a page turned.
  await expect.poll(() => firstWords(page)).toContain("A Page With Ideas");
  await turn(page);
  expect(await page.evaluate(() => localStorage.getItem("tricked"))).toBeNull();
  await expect(page).toHaveTitle(/The Clever Page/);
  expect(server.requests().filter(({ url }) => url.includes("_tricked"))).toEqual([]);
});

test("pages laid out like pictures come one by one on a phone, and back at the same one", async ({ page, signIn }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await signIn();
  await readBook(page, "paper-theatre");
  await expect.poll(() => firstWords(page)).toBe("The Curtain");
  await turn(page);
  // Closing sooner could come before the turn has been noted, and the book would open at its first
  // page again.
  await expect.poll(() => progress(page)).toBeGreaterThan(0);
  await closeBook(page);
  await readBook(page, "paper-theatre");
  await expect.poll(() => firstWords(page)).toBe("A Boat of Newspaper");
});

test("books, their pages and the reader are open to all", async ({ page, server, signIn }) => {
  // Puts the place at 0.4, so the shelf and the reader are examined with a book that has been
  // begun.
  server.control.userData({ user: "Ada", item: "lamplighter", PlaybackPositionTicks: 4_000_000 });
  await signIn();
  await open(page, "#/books");
  await expect(page.getByRole("heading", { name: "Library" })).toBeVisible();
  await expectOpenToAll(page, "shelf");
  await page
    .getByRole("link", { name: /^The Harbour Hours/ })
    .first()
    .click();
  await expect(page.getByRole("region", { name: "Chapters" })).toBeVisible();
  await expectOpenToAll(page, "book");
  await readBook(page, "lamplighter");
  await expectOpenToAll(page, "reader");
});

for (const [word, name, reason] of [
  ["torn-atlas", "The Torn Atlas", "This book couldn't be opened here."],
  ["sealed-log", "The Sealed Log", "This book is copy-protected, and can't be read here."],
] as const)
  test(`${name} can't be read, and says so`, async ({ page, signIn }) => {
    await signIn();
    await open(page, `#/read/${idOf(word)}`);
    await expect(page.getByText(reason)).toBeVisible();
    // The test came straight to the reader's address without visiting the book's page, yet Back
    // has to lead there.
    await page.getByRole("button", { name: "Back" }).click();
    await expect(page.getByRole("heading", { name })).toBeVisible();
  });

test("a book that is read from right to left is turned that way", async ({ page, signIn }) => {
  await signIn();
  await readBook(page, "harbour-lantern");
  const first = await firstWords(page);
  // The left key and the left edge go forward here, while PageUp still goes back. The pages run 1,
  // 2, 1, 2, 1, 2, so the last words match the second page.
  await turn(page, () => page.keyboard.press("ArrowLeft"));
  const second = await firstWords(page);
  await turn(page, () => page.keyboard.press("PageUp"));
  expect(await firstWords(page)).toBe(first);
  await turn(page, () => page.mouse.click(100, 400));
  await turn(page, () => page.mouse.click(1100, 400));
  await turn(page);
  expect(await firstWords(page)).toBe(second);
});

test("listings and tables stay on their page, and letters of fixed sizes grow", async ({ page, signIn }) => {
  await signIn();
  await readBook(page, "tide-tables");
  // Runs inside the chapter's own frame, where document is the book and not the app. The widest
  // listing or table is held against the width of a paragraph.
  const measure = () =>
    chapterOf(page)!.evaluate(() => {
      const text = document.querySelector("p")!;
      const wide = [...document.querySelectorAll("pre, table")].map((one) => one.getBoundingClientRect().width);
      return {
        letters: Number.parseFloat(getComputedStyle(text).fontSize),
        fits: Math.max(...wide) <= text.clientWidth,
      };
    });
  const before = await measure();
  expect(before.fits).toBe(true);
  await page.getByRole("button", { name: "Larger text" }).click();
  await expect.poll(async () => (await measure()).letters).toBeGreaterThan(before.letters);
});

test("a book that was made carelessly shows all of its text on a phone, at any size", async ({ page, signIn }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await signIn();
  await readBook(page, "chandlers-ledger");
  /** What is cut off by its page, and how far the lines of a paragraph are apart. */
  const measure = () =>
    chapterOf(page)!.evaluate(() => {
      // Climbs from the chapter's frame to the shadow root that holds it, as the width of one page
      // is known there and not in the book.
      const pageWidth = (frameElement!.getRootNode() as ShadowRoot).querySelector("#container")!.clientWidth;
      const boxes = [...document.querySelectorAll("p, td, mi")].flatMap((text) => {
        // A range gives a box for each line of text. The element's own box could span several
        // pages and say nothing about which line is cut.
        const words = document.createRange();
        words.selectNodeContents(text);
        return [...words.getClientRects()];
      });
      // Pages lie side by side, so a box is whole if both its edges fall in the same page. With a
      // width of 390, a box from 400 to 780 gives 1 and 1, and one from 400 to 800 gives 1 and 2.
      // Taking 1 off the right edge lets a line end exactly at the border, and the 1 added below
      // allows for rounding.
      const isCut = ({ left, right, bottom }: DOMRect) =>
        Math.floor(left / pageWidth) !== Math.floor((right - 1) / pageWidth) || bottom > innerHeight + 1;
      const { fontSize, lineHeight } = getComputedStyle(document.querySelector(".note p")!);
      const letters = Number.parseFloat(fontSize);
      const isSeen = getComputedStyle(document.querySelector(".sum")!).color === getComputedStyle(document.body).color;
      const isFormulaLarge = document.querySelector("mi")!.getBoundingClientRect().height > letters / 2;
      // A line height of "normal" parses to NaN and counts as not open, so the page needs a height
      // in pixels above the letter size.
      const isOpen = Number.parseFloat(lineHeight) > letters;
      return { cut: boxes.filter(isCut).length, letters, isOpen, isSeen, isFormulaLarge };
    });
  // Leaves out the letter size, which is meant to change, so the same demands hold before and
  // after the text grows.
  const readable = { cut: 0, isOpen: true, isSeen: true, isFormulaLarge: true };
  const before = await measure();
  expect(before).toMatchObject(readable);
  await page.getByRole("button", { name: "Larger text" }).click();
  await expect.poll(async () => (await measure()).letters).toBeGreaterThan(before.letters);
  await expect.poll(measure).toMatchObject(readable);

  await turn(page, () => chapterOf(page)!.locator("rect").click({ force: true }));
  expect(await firstWords(page)).toBe("What Was Owed");
});

test("a note leads back to its page, which stays the reader's place", async ({ page, signIn }) => {
  await signIn();
  await readBook(page, "tide-tables");
  await turn(page);
  await turn(page, () => page.keyboard.press("PageUp"));
  const words = await firstWords(page);
  // Looked up at each call, because a turn into another chapter can put a different frame in place
  // of the one held before.
  const note = () => chapterOf(page)!.locator("sup");
  // What lies above the text takes the press.
  const press = async () => note().click({ force: true });
  await turn(page, press);
  expect(await firstWords(page)).toBe("Notes");
  await turn(page, () => page.getByRole("button", { name: "Back to your page" }).click());
  expect(await firstWords(page)).toBe(words);
  await turn(page, press);
  // This time the way back is the link in the book's own text, not the reader's button.
  await turn(page, () => chapterOf(page)!.getByText("Back").click({ force: true }));
  await expect(page.getByTestId("reader-progress")).toBeVisible();

  // With the focus in the text, keys do the same, however soon they are pressed.
  const link = chapterOf(page)!.locator("a[href]").first();
  // Focus and key press happen in one step inside the page, leaving the reader no time to react
  // between them.
  await turn(page, () =>
    link.evaluate((node) => {
      node.focus();
      node.dispatchEvent(new KeyboardEvent("keydown", { key: "ArrowRight", bubbles: true }));
    }),
  );
  // Were it kept there, coming back from another window would bring this page back.
  await expect(link).not.toBeFocused();
  await turn(page, () => page.keyboard.press("ArrowLeft"));
  await link.focus();
  await turn(page, () => page.keyboard.press("Enter"));
  // Escape goes back one level at a time: from the note to the page it was opened from, and from
  // there out of the reader.
  await chapterOf(page)!.getByText("Back").focus();
  await page.keyboard.press("Escape");
  await expect.poll(() => firstWords(page)).toBe(words);
  await chapterOf(page)!.locator("a[href]").first().focus();
  await page.keyboard.press("Escape");
  await expect(page).not.toHaveURL(/#\/read\//);
  await readBook(page, "tide-tables");
  // Opening the book afresh shows that the visits to the note were not stored as the place.
  await expect.poll(() => firstWords(page)).toBe(words);
});
