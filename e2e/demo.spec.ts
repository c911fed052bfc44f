/*
 * Walks through the demo as a visitor does, from the sign-in form to films, music, books, games,
 * live television and the administration. Its `test` comes from `./demoPage`, which serves the app
 * once per worker and fails a test whose page asks another host, gets an error status or logs an
 * error, so these tests check more than they spell out. Each test calls `enter` before it opens an
 * address. What a test needs beyond that, such as a PIN or a request, it makes through the app
 * itself.
 */
import { expect, test } from "./demoPage";
import { enterPin } from "./enterPin";
import { heard, listenIn } from "./listening";
import { jump, open, playhead } from "./playing";

test("whoever presses Enter is in, and a film plays and keeps its place", async ({ page, enter }) => {
  await enter();
  await expect(page.getByTestId("row-continue")).toContainText("Northlight");
  await open(page, "#/title/brightwater");
  await page.getByRole("button", { name: "Play movie" }).click();
  await expect.poll(() => playhead(page)).toBeGreaterThan(0.2);
  await jump(page, 300);
  await expect.poll(() => playhead(page)).toBeGreaterThan(300);
  await page.goBack();
  // "Resume" in place of "Play movie" is the proof that the place at 300 seconds was kept on
  // leaving the player.
  await expect(page.getByRole("button", { name: "Resume" })).toBeVisible();
});

/** Each section of the app, and what it shows once it has its answers. */
const SECTIONS: [address: string, shows: string][] = [
  ["#/movies", "Brightwater"],
  ["#/shows", "Ashgrove"],
  ["#/anime", "Lantern Harbor"],
  ["#/calendar", "Coming up"],
  ["#/search?q=vollan", "Saskia Vollan"],
  ["#/person/vollan", "Northlight: Meridian"],
  ["#/title/emberline", "Cold Ground"],
  ["#/downloads", "Active downloads"],
  ["#/settings/account", "Living room TV"],
  ["#/settings/playback", "Autoplay next episode"],
  ["#/settings/about", "0.28"],
  ["#/settings/admin", "demo.velmoria.example"],
];

test("every section has its answers", async ({ page, enter }) => {
  await enter();
  for (const [address, shows] of SECTIONS) {
    await open(page, address);
    // Looked for in the main region only, so that an entry of the navigation can't pass for an
    // answer. The address is given as the message, since a failure in this loop wouldn't tell
    // otherwise which section it was.
    await expect(page.getByRole("main").getByText(shows).first(), address).toBeVisible();
  }
});

test("two people share the demo, one behind a PIN", async ({ page, context, enter }) => {
  await enter();
  await open(page, "#/settings/account");
  await page.getByRole("button", { name: "Set a PIN" }).click();
  // Entered twice, the second time to confirm. The leading zero matters: kept as a number, 0123
  // would become 123 and no longer fit.
  await enterPin(page, "0123");
  await enterPin(page, "0123");
  await expect(page.getByText("Your PIN is set.")).toBeVisible();

  await open(page, "#/profiles");
  await page.getByTestId("add-profile").click();
  await page.getByLabel("Username").fill("member");
  await page.getByTestId("sign-in").click();
  await expect(page.getByRole("link", { name: "Account: Member" })).toBeVisible();

  // The new tab shares the browser's storage with the first, where Member is signed in. It has to
  // know Ada's profile and ask for the PIN that was set over there.
  const tab = await context.newPage();
  await tab.goto(page.url());
  await tab.getByRole("button", { name: /^Open Ada/ }).click();
  await enterPin(tab, "0123");
  await expect(tab.getByRole("link", { name: "Account: Ada" })).toBeVisible();
});

test("a film that the library lacks is asked for, comes, and plays", async ({ page, enter }) => {
  // Installed before the app loads, so that the app's timers run on this clock from the beginning.
  // Otherwise the jump further down would not reach them.
  await page.clock.install();
  await enter();
  await open(page, "#/search");
  await page.getByTestId("search-input").fill("last ferry");
  await page.getByRole("link", { name: "The Last Ferry, not on this server" }).click();
  await page.getByRole("button", { name: "Request", exact: true }).click();
  await open(page, "#/settings/requests");
  const request = page.getByTestId("my-request").filter({ hasText: "The Last Ferry" });
  await expect(request).toContainText("Approved");
  // Skips the time that the film takes to come, instead of waiting ten real seconds for it.
  await page.clock.fastForward(10_000);
  await request.getByRole("button", { name: "Play The Last Ferry" }).click();
  await expect(page.locator("video")).toBeVisible();
});

test("a game plays, and another one is fetched into the library", async ({ page, enter }) => {
  await enter();
  await open(page, "#/games");
  await page.getByRole("button", { name: "Play", exact: true }).click();
  await expect(page.getByTestId("game-loading")).toHaveCount(0);
  // The game lies two frames deep: a frame with the game's title, and within it one with the id
  // "game".
  const game = page.frameLocator("[title='Lantern Drift']").frameLocator("#game");
  await game.locator("canvas").click();
  // Nobody lifts the lantern a second time.
  await expect(page.getByText(/^SCORE \d+ REEDS$/)).toBeVisible();
  await page.keyboard.press("Escape");

  await open(page, "#/games/title/511");
  await page.getByTestId("get-game").click();
  await expect(page.getByText(/^In your library/)).toBeVisible();
});

test("the administration shows who watches, decides, and keeps what is set", async ({ page, enter }) => {
  await enter();
  await open(page, "#/admin");
  await page.getByRole("tab", { name: "Live" }).click();
  await page.getByRole("button", { name: "Stop Ben" }).click();
  // Stopping somebody takes two clicks: the first only brings up the question, and this one
  // answers it.
  await page.getByRole("button", { name: "Stop playback? Ben" }).click();
  await expect(page.getByTestId("admin-playing")).toHaveCount(1);

  await page.getByRole("tab", { name: "Metrics" }).click();
  await expect(page.getByText("180", { exact: true })).toBeVisible();

  await page.getByRole("tab", { name: "Film & show requests · 2" }).click();
  await page.getByRole("button", { name: "Approve: The Larkspur Letters (1920)" }).click();
  // The tab's name carries the number of open requests, so an approval has to take it from 2 to 1.
  await expect(page.getByRole("tab", { name: "Film & show requests · 1" })).toBeVisible();

  await page.getByRole("tab", { name: "Settings" }).click();
  await page.getByRole("radio", { name: "An admin approves" }).click();
  await page.getByRole("button", { name: "Save Game requests" }).click();
  await expect(page.getByText("Saved.")).toBeVisible();
  // Read on another page than the one where it was set, which shows that the choice was kept and
  // has an effect outside the form.
  await open(page, "#/games");
  await expect(page.getByText("Members ask; admins approve")).toBeVisible();
});

test("a song plays, and guests join the Jam that goes on with it", async ({ page, context, enter }) => {
  await listenIn(context);
  await enter();
  await open(page, "#/music/orb");
  await page.getByTestId("album-screen").getByRole("button", { name: "Play", exact: true }).click();
  await expect.poll(async () => (await heard(page)).sec).toBeGreaterThan(1);
  await expect(page.getByTestId("now-playing-bar")).toContainText("/ 03:21");
  await open(page, "#/music");
  await page.getByRole("button", { name: "Start a Jam" }).click();
  const jam = page.getByTestId("now-playing-screen");
  await expect(jam).toContainText("JAM-");
  await expect(jam).toContainText("Mina");
  // The song from before has to be playing once the Jam has begun. This is polled, so a short
  // break at the change doesn't matter.
  await expect.poll(async () => (await heard(page)).playing).toBe(true);
});

test("a book opens, and is read aloud", async ({ page, context, enter }) => {
  await listenIn(context);
  await enter();
  await open(page, "#/books/firstlight");
  await page.getByRole("button", { name: "Continue reading" }).click();
  await expect(page.getByTestId("text-reader")).toContainText("The lamp maker was never late");
  // "Listen" is pressed only after the reader is closed, and what is heard must get past one
  // second, so that speech runs and isn't merely loaded.
  await page.getByRole("button", { name: "Close book" }).click();
  await page.getByRole("button", { name: "Listen", exact: true }).click();
  await expect.poll(async () => (await heard(page)).sec).toBeGreaterThan(1);
});

test("the guide tells what is on, and a channel plays", async ({ page, enter }) => {
  await enter();
  await open(page, "#/live");
  await expect(page.getByTestId("guide").getByRole("listitem")).toHaveCount(9);
  await page.getByRole("link", { name: "Watch North News 24" }).click();
  await expect.poll(() => playhead(page)).toBeGreaterThan(0.2);
  // The controls may have gone by now, until the mouse moves.
  await expect(async () => {
    // Two moves to different points, so that the mouse really changes place in every attempt, even
    // when it already rests on one of them.
    await page.mouse.move(300, 300);
    await page.mouse.move(320, 320);
    // Kept short, so that a failed attempt soon leads to another move of the mouse. A long wait
    // would only watch controls that are already gone.
    const isVisible = { timeout: 1000 };
    await expect(page.getByTestId("live-player").getByText("LIVE", { exact: true })).toBeVisible(isVisible);
    await expect(page.getByText(/ · DEMO VIDEO: VELMORIA DEMO FILM$/)).toBeVisible(isVisible);
  }).toPass();
  await open(page, "#/settings/live-tv");
  // What was entered for the service is shown masked, with no more than its first and last letter.
  await expect(page.getByRole("region", { name: "Your TV service" })).toContainText("d•••o");
});
