/*
 * Signs in to the app and walks through its music pages as a listener would, with an album as the
 * usual starting point. Controls are found by role and name, and what is played is measured by
 * polling the seconds that `heard` gives, which is why `listenIn` has to run before a test body
 * starts. Several tests build on a state reached earlier in the same test, such as an album saved
 * before the server goes away or a song liked before the playlist is opened. The last group
 * repeats parts of this with a remote's keys, where the place of the focus is what counts.
 */
import type { Locator, Page } from "@playwright/test";
import { expect, test } from "./fixtures";
import { heard, listenIn } from "./listening";
import { open } from "./playing";

// The hook takes the whole browser context and runs ahead of the test body, so it comes before
// signing in and before the first song.
test.beforeEach(({ context }) => listenIn(context));

/**
 * Goes by way of the music page each time, so a test can call it again from wherever it stands. It
 * needs a signed-in page. The link is matched by the start of "name by artist", and the first is
 * taken because the same album may be linked more than once.
 */
const openAlbum = async (page: Page, name: string) => {
  await open(page, "#/music");
  await page
    .getByRole("link", { name: `${name} by` })
    .first()
    .click();
  // Waiting for the heading inside the album's own screen lets callers press a song straight away.
  await expect(page.getByTestId("album-screen").getByRole("heading", { name })).toBeVisible();
};

test("the words of a song follow it, and lead to where they are sung", async ({ page, signIn }) => {
  await signIn();
  await openAlbum(page, "Low Tide Letters");
  await page.getByRole("button", { name: "Play Harbour Lights" }).click();
  await page.getByRole("link", { name: "Open now playing" }).click();
  await page.getByRole("radio", { name: "Lyrics" }).click();

  const lyrics = page.getByTestId("lyrics");
  // A locator is looked up anew at each use, so this one follows the mark as it moves from line to
  // line.
  const sung = lyrics.locator("[aria-current]");
  // Pressing a line jumps the song to it. The line pressed has to be current first, and a later
  // one has to follow with no further input, which shows that the mark moves with the song.
  await lyrics.getByRole("button", { name: "The ferry hums a borrowed tune" }).click();
  await expect(sung).toHaveText("The ferry hums a borrowed tune");
  // The list has to scroll by itself. It is polled because the scrolling may still be under way.
  await expect.poll(() => lyrics.evaluate((list) => list.scrollTop)).toBeGreaterThan(100);
  await expect(sung).toHaveText("The gulls are arguing with the moon");
  await expect(sung).toBeInViewport();

  // Some songs don't know when their words are sung, and some have none.
  await page.getByRole("button", { name: "Next" }).click();
  await expect(page.getByRole("heading", { name: "Instrumental" })).toBeVisible();
  await page.getByRole("radio", { name: "Up next" }).click();
  await page.getByRole("button", { name: "Play Kettle Song" }).click();
  await page.getByRole("radio", { name: "Lyrics" }).click();
  // The words have to be there before the marks are counted: a count of zero would also hold for a
  // list that hasn't loaded yet.
  await expect(lyrics.getByRole("button").first()).toBeVisible();
  await expect(sung).toHaveCount(0);
});

test("an album that takes long to load can be left", async ({ page, server, signIn }) => {
  await signIn();
  await open(page, "#/music");
  const album = page.getByRole("link", { name: "Low Tide Letters by" }).first();
  // The album's link has to be drawn before the fault is set, since from then on requests to any
  // path hang.
  await expect(album).toBeVisible();
  server.control.fault({ path: "/**", hang: true });
  await album.click();
  // The way back is looked for within the album's screen, so that screen has to offer it before
  // the album's data has come.
  await page.getByTestId("album-screen").getByRole("button", { name: "Music" }).click();
  await expect(album).toBeVisible();
});

test("an album that was saved plays while the server is away", async ({ page, server, signIn }) => {
  await signIn();
  await openAlbum(page, "Low Tide Letters");
  await page.getByRole("button", { name: "Download to listen offline" }).click();
  // The text with a size in MB marks the end of saving. Going offline before it would leave the
  // album incomplete.
  await expect(page.getByTestId("saved-offline")).toHaveText(/ON THIS DEVICE · \d+ MB/);
  await open(page, "#/home");

  server.control.offline();
  await openAlbum(page, "Low Tide Letters");
  await page.getByRole("button", { name: "Play The Long Causeway" }).click();
  await expect.poll(async () => (await heard(page)).sec).toBeGreaterThan(1);
  const bar = page.getByTestId("now-playing-bar");
  await expect(bar).toContainText("The Long Causeway");
  // The offer of a new version leaves it in reach.
  await page.evaluate(() => dispatchEvent(new Event("velmoria:update-ready")));
  await expect(page.getByTestId("update-banner")).toBeVisible();
  // Playwright clicks only what really receives the pointer, so a banner lying over the bar would
  // make this fail.
  await bar.getByRole("button", { name: "Pause" }).click();
  const cover = page.getByTestId("album-screen").getByRole("img", { name: "Low Tide Letters cover" });
  // A picture that couldn't be loaded has a natural width of 0, so a greater one shows that the
  // cover came without the server.
  expect(await cover.evaluate((picture: HTMLImageElement) => picture.naturalWidth)).toBeGreaterThan(0);

  // Nor does the app need the server to start with what it keeps.
  await page.reload();
  // The address survives the reload, so the album is open again without a visit to the music page.
  await page.getByRole("button", { name: "Play Harbour Lights" }).click();
  await expect.poll(async () => (await heard(page)).sec).toBeGreaterThan(1);
  await open(page, "#/music");
  await expect(page.getByRole("link", { name: "Low Tide Letters by Marrow & Pine" }).first()).toBeVisible();
  await openAlbum(page, "Low Tide Letters");

  // Removing takes two presses, and the second button has another name. Without `exact`, "Remove"
  // would match that longer name too.
  await page.getByRole("button", { name: "Remove", exact: true }).click();
  await page.getByRole("button", { name: "Remove it from this device?" }).click();
  await expect(page.getByTestId("save-offline")).toHaveText("Download");
});

test("a Jam is started from the music and joined by its code", async ({ page, signIn, openAnother }) => {
  await signIn("Ada");
  await openAlbum(page, "Low Tide Letters");
  await page.getByRole("button", { name: "Play Paper Boats" }).click();
  // The song has to be sounding before the Jam starts, since the friend is expected to see it on
  // joining.
  await expect.poll(async () => (await heard(page)).sec).toBeGreaterThan(0.5);
  await open(page, "#/music");
  await page.getByRole("button", { name: "Start a Jam" }).click();
  const code = page.getByText(/^JAM-\d{4}$/);
  await expect(code).toBeVisible();

  const friend = await openAnother("Ben");
  await open(friend, "#/music");
  await friend.getByRole("button", { name: "Join a Jam" }).click();
  const field = friend.getByRole("textbox", { name: "Jam code" });
  // "jam" alone is no code and has to bring up the hint. The real code is then typed in small
  // letters, such as "jam-1234" for "JAM-1234", and has to be taken.
  await field.fill("jam");
  await field.press("Enter");
  await expect(friend.getByRole("alert")).toHaveText(/^Jam codes look like JAM-/);
  await field.fill((await code.textContent())!.toLowerCase());
  await friend.getByRole("button", { name: "Join", exact: true }).click();
  await expect(friend.getByText("Ben (you)")).toBeVisible();
  // The host's page has to learn of the friend's coming and going without being loaded again: 2
  // listeners now, 1 after the friend has left.
  await expect(page.getByText("LISTENING · 2")).toBeVisible();
  await expect(friend.getByRole("heading", { name: "Paper Boats" })).toBeVisible();
  await friend.getByRole("button", { name: "Leave Jam" }).click();
  await expect(page.getByText("LISTENING · 1")).toBeVisible();
});

test("a Jam without songs shows its code, and begins with whatever is played", async ({ page, signIn }) => {
  await signIn();
  await open(page, "#/music");
  await page.getByRole("button", { name: "Start a Jam" }).click();
  await expect(page.getByRole("heading", { name: "Nothing playing" })).toBeVisible();
  await expect(page.getByText(/^JAM-\d{4}$/)).toBeVisible();
  await openAlbum(page, "Low Tide Letters");
  await page.getByRole("button", { name: "Play Paper Boats" }).click();
  await expect.poll(async () => (await heard(page)).sec).toBeGreaterThan(0.5);
  // The button counts the one listener, so the Jam begun with nothing playing is still the same
  // one after a song was started.
  await page.getByRole("button", { name: "Jam, 1 listening" }).click();
  await page.getByRole("button", { name: "Leave Jam" }).click();
  await expect(page.getByRole("heading", { name: "Listen together" })).toBeVisible();
});

test("songs go into the queue, a playlist and the user's favourites from their row", async ({ page, signIn }) => {
  await signIn();
  await openAlbum(page, "Low Tide Letters");
  await page.getByRole("button", { name: "Play Kettle Song" }).click();
  await page.getByRole("button", { name: "More for Paper Boats" }).click();
  await page.getByRole("menuitem", { name: "Play next" }).click();
  await page.getByRole("button", { name: "Like Harbour Lights" }).click();
  // The button's name turns around once the like is taken. The end of this test relies on it, when
  // the liked songs are opened.
  await expect(page.getByRole("button", { name: "Unlike Harbour Lights" })).toBeVisible();
  await page.getByRole("button", { name: "Queue" }).click();
  // The one song waiting is Paper Boats, put there by "Play next": taking it out leaves the queue
  // empty.
  await expect(page.getByText("UP NEXT · 1")).toBeVisible();
  await page.getByRole("button", { name: "Remove Paper Boats from queue" }).click();
  await expect(page.getByText(/^Nothing queued/)).toBeVisible();

  await openAlbum(page, "Low Tide Letters");
  await page.getByRole("button", { name: "More for Paper Boats" }).click();
  await page.getByRole("menuitem", { name: "Add to playlist" }).click();
  await page.getByRole("menuitem", { name: "New playlist" }).click();
  // A playlist made from a song's menu is named after that song and opened at once, so the next
  // menu belongs to the playlist's own row.
  await expect(page.getByRole("heading", { name: "Paper Boats mix" })).toBeVisible();
  await page.getByRole("button", { name: "More for Paper Boats" }).click();
  await page.getByRole("menuitem", { name: "Remove from this playlist" }).click();
  await expect(page.getByText("Add songs from any track's menu.")).toBeVisible();
  await open(page, "#/music/playlist/liked");
  await expect(page.getByRole("button", { name: "Play Harbour Lights" })).toBeVisible();
});

test("a phone held sideways has room for a page's buttons while music plays", async ({ page, signIn }) => {
  await page.setViewportSize({ width: 667, height: 375 });
  await signIn();
  await openAlbum(page, "Low Tide Letters");
  const play = page.getByTestId("album-screen").getByRole("button", { name: "Play", exact: true });
  await play.click();
  // Gives a height on the page within a control: share 0 is its top and 1 its bottom. With y = 300
  // and a height of 48, share 1 gives 348. The control has to be visible, or there is no box to
  // measure.
  const edge = async (control: Locator, share: number) => {
    const { y, height } = (await control.boundingBox())!;
    return y + share * height;
  };
  const bars = [page.getByTestId("now-playing-bar"), page.getByRole("navigation", { name: "Primary" })] as const;
  await expect(bars[0]).toBeVisible();
  // Equal tops mean that the two bars share one row instead of being stacked, which leaves more of
  // the 375 pixels to the page. It is polled until the layout has settled.
  await expect.poll(async () => (await edge(bars[0], 0)) - (await edge(bars[1], 0))).toBe(0);
  // The bottom of the button has to lie above the top of the bar, or the bar would cover part of
  // it.
  expect(await edge(play, 1)).toBeLessThan(await edge(bars[0], 0));
  await open(page, "#/live");
  expect(await edge(page.getByTestId("watch-live"), 1)).toBeLessThan(await edge(bars[0], 0));
});

test.describe("on a television", () => {
  test.use({ build: "tizen", viewport: { width: 1920, height: 1080 } });

  test("a remote leads past words that are out of sight", async ({ page, signIn }) => {
    await signIn();
    await openAlbum(page, "Low Tide Letters");
    await expect(page.getByRole("button", { name: "Play", exact: true })).toBeFocused();
    // `press` moves the focus to the button before it sends the key, so no arrow keys are needed
    // to get there.
    await page.getByRole("button", { name: "Play Harbour Lights" }).press("Enter");
    await expect(page.getByTestId("now-playing-bar")).toBeVisible();
    await open(page, "#/music/now/lyrics");
    const pause = page.getByRole("button", { name: "Pause" });
    await expect(pause).toBeFocused();
    // The last line need only be attached, as it may be out of sight. Were the arrow pressed
    // before the lines exist, there would be nothing to lead past.
    await expect(page.getByTestId("lyrics").getByRole("button").last()).toBeAttached();
    await page.keyboard.press("ArrowDown");
    await expect(page.getByRole("slider", { name: "Seek" })).toBeFocused();
    await page.keyboard.press("ArrowUp");
    await expect(pause).toBeFocused();
  });

  test("a remote keeps its place while songs of the queue change theirs", async ({ page, signIn }) => {
    await signIn();
    await openAlbum(page, "Low Tide Letters");
    await page.getByRole("button", { name: "Play Harbour Lights" }).press("Enter");
    const bar = page.getByTestId("now-playing-bar");
    // Starting from a known button makes the single step to the left tell where the remote goes.
    await bar.getByRole("button", { name: "Previous" }).focus();
    await page.keyboard.press("ArrowLeft");
    await expect(bar.getByRole("link", { name: "Open now playing" })).toBeFocused();
    await page.keyboard.press("Enter");

    const key = (name: string) => page.getByRole("button", { name, exact: true });
    await key("Move Paper Boats down").press("Enter");
    // The first move keeps the focus on the same button, so a second Enter moves the song again.
    // After that the focus has to pass to the button that moves it up.
    await expect(key("Move Paper Boats down")).toBeFocused();
    await page.keyboard.press("Enter");
    await expect(key("Move Paper Boats up")).toBeFocused();
    // The pressed button vanishes along with its row. The focus has to land on the same kind of
    // button in another row, or the remote would have lost its place.
    await key("Remove The Long Causeway from queue").press("Enter");
    await expect(key("Remove Kettle Song from queue")).toBeFocused();
    await key("Play Paper Boats").press("Enter");
    await expect(page.getByRole("heading", { name: "Paper Boats" })).toBeVisible();
    await expect(key("Pause")).toBeFocused();
  });
});
