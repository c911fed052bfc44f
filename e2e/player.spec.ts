/*
 * Disturbs the film's way from the server and checks that playing goes on at the right second, and
 * that the server is told the right things. Faults are set by path through `server.control`, the
 * film starts at 120 seconds through `resumeFilm`, and `playhead` and `reports` show the outcome.
 * The order of fault and start decides what a test is about: set before, it hits the start; set
 * after, it hits a film already playing.
 */
import type { Page } from "@playwright/test";
import { expect, test } from "./fixtures";
import { jump, playhead, pressControl, reports, resumeFilm } from "./playing";

const MEDIA = "/Videos/**";

/** Safari alone plays streams itself, and can send them to a television. */
const asInSafari = (page: Page) =>
  page.addInitScript(() => Object.assign(globalThis, { WebKitPlaybackTargetAvailabilityEvent: Event }));

for (const engine of ["the browser's own player", "the app's engine"]) {
  test(`a film whose stream fails at first goes on where it was left, in ${engine}`, async ({
    page,
    server,
    signIn,
  }) => {
    // The script has to be added before signing in, since init scripts take effect on pages loaded
    // after them.
    if (engine === "the browser's own player") await asInSafari(page);
    await signIn();
    server.control.fault({ path: MEDIA, status: 404, times: 1 });
    await resumeFilm(page, server);
    await expect.poll(() => playhead(page)).toBeGreaterThan(120.5);
    await page.goBack();
    // Leaving and waiting for the stop makes the list of reports complete before it is judged.
    await expect.poll(() => reports(server).at(-1)?.event).toBe("stop");
    expect(reports(server).filter(({ event }) => event === "start")).toMatchObject([{ sec: 120 }]);
    // No report may name a second before 120: a failed first try that reported 0 would lose the
    // place where the film was left.
    expect(Math.min(...reports(server).map(({ sec }) => sec))).toBe(120);
  });

  test(`a film whose stream breaks off goes on from there, in ${engine}`, async ({ page, server, signIn }) => {
    if (engine === "the browser's own player") await asInSafari(page);
    await signIn();
    await resumeFilm(page, server);
    await expect.poll(() => playhead(page)).toBeGreaterThan(120);
    server.control.fault({ path: MEDIA, status: 404 });
    // Requests made so far are left out, so only those refused after the jump count towards giving
    // up.
    const before = server.requests().length;
    await jump(page, 300);
    // The browser's player gives up at once, the app's engine after the third refusal.
    const hasGivenUp = async () => {
      const refused = server
        .requests()
        .slice(before)
        .filter(({ url }) => url.includes("/Videos/"));
      return refused.length > 2 || page.locator("video").evaluate((video: HTMLVideoElement) => video.error !== null);
    };
    await expect.poll(hasGivenUp).toBe(true);
    server.control.clearFaults();
    await expect.poll(() => playhead(page)).toBeGreaterThan(300.2);
  });
}

test("a film that comes too slowly goes on with less, and says why", async ({ page, server, signIn }) => {
  await signIn();
  server.control.fault({ path: MEDIA, pace: 2 });
  await resumeFilm(page, server);
  // Matches a bitrate of 1 to 4 million, such as 3000000. The closing "&" keeps out 10000000,
  // which also begins with a 1 and six zeros.
  const lowered = () => server.requests().find(({ url }) => /master\.m3u8.*&VideoBitrate=[1-4]000000&/.test(url));
  await expect.poll(lowered).toBeTruthy();
  server.control.clearFaults();
  await expect.poll(() => playhead(page)).toBeGreaterThan(120.5);
  await pressControl(page, "Speed and version");
  await expect(page.getByTestId("player-playing-as")).toContainText("MORE CAME TOO SLOWLY");
});

test("a film that fails for good can be tried again, and loses no minute", async ({ page, server, signIn }) => {
  await signIn();
  server.control.fault({ path: MEDIA, status: 404 });
  await resumeFilm(page, server);
  await page.getByRole("button", { name: "Try again" }).waitFor();
  server.control.clearFaults();
  await page.getByRole("button", { name: "Try again" }).click();
  await expect.poll(() => playhead(page)).toBeGreaterThan(120.5);
  // The lists have to be equally long, so this asks for one single report: the start at 120, and
  // nothing from the tries that failed.
  expect(reports(server)).toMatchObject([{ event: "start", sec: 120 }]);
});

test("a film that lost its server goes on by itself once it is back", async ({ page, server, signIn }) => {
  await asInSafari(page);
  await signIn();
  await resumeFilm(page, server);
  await expect.poll(() => playhead(page)).toBeGreaterThan(120);
  server.control.offline();
  // The jump makes the player need a part of the film that the absent server can't send. After the
  // return nothing is pressed, so passing 300.2 has to be the app's own doing.
  await jump(page, 300);
  await expect(page.getByText("Can't reach the server right now.")).toBeVisible();
  server.control.online();
  await expect.poll(() => playhead(page)).toBeGreaterThan(300.2);
});

test("a page that is loaded again right after a jump goes on there", async ({ page, server, signIn }) => {
  await signIn();
  // As servers do with what they convert: the end of a stream is taken in late.
  server.control.fault({ path: "/Sessions/Playing/Stopped", delayMs: 5000 });
  await resumeFilm(page, server);
  await expect.poll(() => playhead(page)).toBeGreaterThan(120);
  await jump(page, 600);
  await expect.poll(() => playhead(page)).toBeGreaterThan(600);
  // While the test answers requests itself, the last one of a page that closes is lost.
  await page.unrouteAll();
  await page.reload();
  // The film was resumed at 120 and moved to 600. Going on beyond 600 shows that the newer place
  // was kept, though the server is slow to take in the stop.
  await expect.poll(() => playhead(page)).toBeGreaterThan(600);
});

test("who leaves during a slow start changes nothing on the server", async ({ page, server, signIn }) => {
  await signIn();
  server.control.fault({ path: MEDIA, delayMs: 3000 });
  await resumeFilm(page, server);
  // The player has to be on the page before going back, but the film is still held up by 3
  // seconds, so it can't have begun.
  await page.locator("video").waitFor();
  await page.goBack();
  await expect(page.locator("video")).toHaveCount(0);
  // A report of the player's would have come before the answer to this.
  await page.evaluate((url) => fetch(url), `${server.url}/System/Info/Public`);
  expect(reports(server)).toEqual([]);
});

test("fullscreen lasts from one audio track to the next, and ends with the player", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await resumeFilm(page, server);
  await expect.poll(() => playhead(page)).toBeGreaterThan(120);
  const isFullscreen = () => page.evaluate(() => document.fullscreenElement !== null);
  await page.mouse.dblclick(600, 150);
  await expect.poll(isFullscreen).toBe(true);
  await pressControl(page, "Audio");
  await page.getByRole("radio", { name: /French/ }).click();
  // The request with the other audio index shows that the stream was really changed before
  // fullscreen is looked at again.
  await expect.poll(() => server.requests().some(({ url }) => url.includes("AudioStreamIndex=4"))).toBe(true);
  expect(await isFullscreen()).toBe(true);
  await page.goBack();
  await expect.poll(isFullscreen).toBe(false);
});

test.describe("on a device, through its own video view", () => {
  test.use({ build: "device", viewport: { width: 844, height: 390 } });

  test("a film plays, pauses and goes on", async ({ page, signIn, server }) => {
    await signIn();
    await page
      .getByTestId("home-hero")
      .getByRole("button", { name: /resume|play/i })
      .click();
    await expect.poll(() => playhead(page)).toBeGreaterThan(1);
    // The controls may have gone by now: then the first press only brings them back.
    await expect(async () => {
      // Short time limits let a press that only woke the controls fail quickly, and `toPass` then
      // repeats the whole step until "Play" is shown.
      await page.getByRole("button", { name: "Pause" }).click({ timeout: 1000 });
      await expect(page.getByRole("button", { name: "Play", exact: true })).toBeVisible({ timeout: 500 });
    }).toPass();
    await expect.poll(() => playhead(page)).toBe(0);
    await page.getByRole("button", { name: "Play", exact: true }).click();
    await expect.poll(() => playhead(page)).toBeGreaterThan(1);
    // Pausing and going on belong to the same viewing, so the server has to have been told of one
    // start and not two.
    await expect.poll(() => reports(server).filter(({ event }) => event === "start").length).toBe(1);
  });
});
