/*
 * Follows playback from both ends: where the film stands in the page, and which start, progress
 * and stop reports the server received. Some tests steer or jump the film and compare the two;
 * others change what is watched on the server, as another device would, and look at what the page
 * makes of it. Playback and reports run on by themselves, so the checks poll instead of reading
 * once.
 */
import { idOf } from "../server/formats";
import { FILM_SECONDS } from "../server/media/filmLength";
import { expect, test } from "./fixtures";
import { jump, open, playEpisode, playhead, pressControl, reports, resumeFilm } from "./playing";

test("a film is steered by the keyboard, and goes on after a reload where it was", async ({ page, server, signIn }) => {
  await signIn();
  await resumeFilm(page, server);
  await expect.poll(() => playhead(page)).toBeGreaterThan(120);
  await page.keyboard.press(" ");
  await expect(page.getByRole("button", { name: "Play", exact: true })).toBeVisible();
  // Both steps are taken while the film is paused, so getting from about 120 past 140 is their
  // doing and not that of time going by.
  await page.keyboard.press("ArrowRight");
  await page.keyboard.press("ArrowRight");
  await page.keyboard.press(" ");
  await expect.poll(() => playhead(page)).toBeGreaterThan(140);

  // While the test answers requests itself, the last one of a page that closes is lost.
  await page.unrouteAll();
  await page.reload();
  await expect.poll(() => playhead(page)).toBeGreaterThan(140);
  await pressControl(page, "Back");
  await expect(page.locator("video")).toHaveCount(0);

  // The playbacks that have been stopped. A set, because one playback may report its stop more
  // than once; two of them are the one before the reload and the one after.
  const playbacks = () => new Set(reports(server).flatMap(({ event, playback }) => (event === "stop" ? playback : [])));
  await expect.poll(() => playbacks().size).toBe(2);
  const told = reports(server);
  const before = told.filter(({ playback }) => playback === told[0]?.playback);
  // Cutting by count holds only if the reports of the first playback all come before those of the
  // second.
  const after = told.slice(before.length);
  // While the server still ends the conversion, it hears once more where the film stands.
  expect(before.map(({ event }) => event).join(" ")).toMatch(/^start( progress)+( stop)+$/);
  expect(after.map(({ event }) => event).join(" ")).toMatch(/^start( progress)* stop$/);
  // The second playback has to start at the very second that the first reported last.
  expect(after[0]?.sec).toBe(before.at(-1)?.sec);
});

test("one episode follows the other, and each is told to the server", async ({ page, server, signIn }) => {
  await signIn("Cleo");
  const [first, second] = await playEpisode(page, server);
  // With six seconds left the next episode is announced, and then starts without a key being
  // pressed.
  await jump(page, FILM_SECONDS - 6);
  await expect(page.getByRole("group", { name: "Up next: The Surveyor" })).toBeVisible();
  await expect(page).toHaveURL(new RegExp(`${second}$`));
  await expect.poll(() => playhead(page)).toBeGreaterThan(0.2);
  // Progress is left out because its count depends on time. The second episode still plays, so its
  // stop is not expected.
  const told = () =>
    reports(server)
      .filter(({ event }) => event !== "progress")
      .map(({ event, itemId }) => `${event} ${itemId === first ? "first" : "second"}`);
  await expect.poll(told).toEqual(["start first", "stop first", "start second"]);
});

test("a film goes on in the version in which it was left", async ({ page, server, signIn }) => {
  await signIn("Cleo");
  await open(page, `#/title/${idOf("northlight")}`);
  const version = page.getByRole("radiogroup", { name: "Versions" }).getByRole("radio").nth(1);
  // Matches both labels, because the same button is pressed before anything was watched and again
  // afterwards.
  const play = page.getByRole("button", { name: /^(play movie|resume)$/i });
  await version.click();
  await play.click();
  await expect.poll(() => playhead(page)).toBeGreaterThan(0.2);
  await jump(page, 500);
  await expect.poll(() => playhead(page)).toBeGreaterThan(500);
  await page.goBack();
  // The stop carries where the film was left, so it has to reach the server before the reload.
  await expect.poll(() => reports(server).at(-1)?.event).toBe("stop");

  await page.reload(); // what was chosen doesn't outlast the page, what was played does
  await expect(version).toBeChecked();
  await play.click();
  await expect.poll(() => playhead(page)).toBeGreaterThan(500);
});

test.describe("of a library that nobody has tidied up", () => {
  test.use({ scene: "untidy,plain" });

  test("a special plays where it belongs, and an episode of a daily show after the day before", async ({
    page,
    server,
    signIn,
  }) => {
    // With the first episode watched, the link has to offer the one of the following day.
    server.control.userData({ user: "Cleo", item: "eveningpost-s1e1", Played: true, LastPlayedDate: "2026-03-05" });
    await signIn("Cleo");
    await expect(page.getByRole("link", { name: /The Evening Post/ }).first()).toContainText("MAR 6");

    await open(page, `#/title/${idOf("marrampoint")}`);
    await expect(page.getByRole("tab", { name: "Season 1" })).toContainText("4 EP");
    const season = page.getByRole("group", { name: "Season 1 episodes" });
    // Five rows although the tab counts four: the special, marked S00, stands between the second
    // and third episode and isn't counted.
    await expect(season.getByText(/^S\d\d · E\d\d/)).toHaveText([
      /S01 · E01/,
      /S01 · E02/,
      /S00 · E01/,
      /S01 · E03/,
      /S01 · E04/,
    ]);
    // The season's first episode and the special are both "episode 1"; the second match is the
    // special. What follows it must be Part 3.
    await season.getByRole("button", { name: "Play episode 1" }).nth(1).click();
    await expect.poll(() => playhead(page)).toBeGreaterThan(0.2);
    await jump(page, FILM_SECONDS - 12);
    await expect(page.getByRole("group", { name: "Up next: Part 3" })).toBeVisible();
  });
});

test("pages that stay open show what was watched on another device", async ({ context, page, server, signIn }) => {
  await signIn();
  // Only one of them has the live connection.
  const tab = await context.newPage();
  await tab.goto(page.url());
  const begun = page.getByTestId("row-continue");
  await expect(begun).toBeVisible();
  // Saltmarsh must be missing at first, or its appearance below would prove nothing.
  await expect(begun).not.toContainText("Saltmarsh");
  // The app hears of it once its live connection stands.
  await expect(async () => {
    const LastPlayedDate = new Date().toISOString();
    // A tick is a ten-millionth of a second, so this position is 400 seconds into the film.
    server.control.userData({ user: "Ada", item: "saltmarsh", PlaybackPositionTicks: 4_000_000_000, LastPlayedDate });
    // The limit ends an attempt whose change went unheard, so that the next one can send it again.
    await expect(begun).toContainText("Saltmarsh", { timeout: 10_000 });
  }).toPass();
  await expect(tab.getByTestId("row-continue")).toContainText("Saltmarsh");

  await begun.getByRole("link", { name: /Saltmarsh/ }).click();
  await expect(page.getByRole("button", { name: "Resume", exact: true })).toBeVisible();
  // Watched to the end and back at zero, the open title page has to change from "Resume" to "Play
  // movie" without a reload.
  server.control.userData({ user: "Ada", item: "saltmarsh", PlaybackPositionTicks: 0, Played: true });
  await expect(page.getByRole("button", { name: "Play movie" })).toBeVisible();
});
