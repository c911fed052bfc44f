/*
 * Watches live TV from both ends: what the page shows and plays, and which channels and requests
 * the sample server has counted. The usual path is to sign in, open the guide, press a channel's
 * link and poll the playhead, because the picture starts some time after the player appears. Lists
 * of open channels are compared whole, so a stream left behind fails a test even if the picture is
 * fine. Faults and changed behaviour are set in the middle of a test, once the state they disturb
 * has been reached.
 */
import type { Page } from "@playwright/test";
import { connect } from "../server/testing/connect";
import { expect, test } from "./fixtures";
import { keepControls, open, playhead, pressControl } from "./playing";

const openGuide = async (page: Page) => {
  await open(page, "#/live");
  // A time such as 9:05 in the first row shows that programmes have come, and not just the row
  // itself.
  await expect(page.getByTestId("guide").getByRole("listitem").first()).toContainText(/\d:\d\d/);
};

/** Rows find their order as the guide scrolls, and one may move away from under the mouse: then a second press opens it. */
const watch = (page: Page, channel: string) =>
  expect(async () => {
    // Both waits have a limit of their own, so that a failed one ends after 5 seconds and toPass
    // starts again from the click.
    await page.getByRole("link", { name: `Watch ${channel}`, exact: true }).click({ timeout: 5000 });
    await expect(page.getByTestId("live-player")).toBeVisible({ timeout: 5000 });
  }).toPass();

/** In steps, or requests would seem to wait all that time for their answers. */
const passTime = async (page: Page, sec: number) => {
  // For 30 seconds this makes 30 rounds: the page's clock jumps a second, then 20 ms of real time
  // let answers arrive. It needs a clock that was installed before.
  for (let passed = 0; passed < sec; passed++) {
    await page.clock.runFor(1000);
    await page.waitForTimeout(20);
  }
};

const tuning = (page: Page) => page.getByTestId("live-tuning");

test("a channel plays, its neighbours are a key away, and none that was left holds a tuner", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await openGuide(page);
  await watch(page, "Harbour Two");
  await expect.poll(() => playhead(page)).toBeGreaterThan(1);
  await expect(tuning(page)).toBeHidden();
  await expect.poll(() => server.control.openChannels()).toEqual(["Harbour Two"]);

  await page.keyboard.press("ArrowUp");
  await expect(page.getByTestId("live-player")).toContainText("HARBOUR ONE HD");
  await expect.poll(() => playhead(page)).toBeGreaterThan(1);
  // Before the first channel comes the last.
  await page.keyboard.press("ArrowUp");
  await expect(page.getByTestId("live-player")).toContainText("Festival Stage");
  // From the last channel, the first press comes round to Harbour One, the second to Harbour Two,
  // and the fourth ends at North News 24. The channels passed on the way must not stay open on the
  // server.
  for (let presses = 0; presses < 4; presses++) await page.keyboard.press("ArrowDown");
  await expect(page.getByTestId("live-player")).toContainText("North News 24");
  await expect.poll(() => playhead(page)).toBeGreaterThan(1);
  await expect.poll(() => server.control.openChannels()).toEqual(["North News 24"]);

  // Where a test listens in, the last requests of a page are lost.
  await page.unrouteAll();
  await page.reload();
  await expect.poll(() => playhead(page)).toBeGreaterThan(1);
  await expect.poll(() => server.control.openChannels()).toEqual(["North News 24"]);

  await pressControl(page, "Back to guide");
  await expect(page.getByTestId("live-screen")).toBeVisible();
  await expect.poll(() => server.control.openChannels()).toEqual([]);
});

test.describe("in French", () => {
  test.use({ locale: "fr-FR" });

  test("channels are found, whatever the language of who set them up", async ({ page, server, signIn }) => {
    await signIn();
    await openGuide(page);
    // The guide has already opened once under the usual answers, so what the second opening finds
    // rests on this change.
    server.control.behave({ channelsIn: "fr" });
    await page.reload();
    await openGuide(page);
  });
});

test("turned to another day, the guide says which and what it doesn't know, and stays there", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await openGuide(page);
  const guide = page.getByTestId("guide");
  const later = async (hours: number) => {
    for (let hour = 0; hour < hours; hour++) await page.getByRole("button", { name: "Later" }).click();
  };
  // The fault has to stand before the guide turns, or the programmes of the next hours would
  // arrive as usual.
  server.control.fault({ path: "/LiveTv/Programs", status: 500 });
  await later(6);
  await expect(guide.getByText("GUIDE NOT LOADED").first()).toBeVisible();
  server.control.clearFaults();
  // A press counts as an hour here: 6 with the fault and 18 without it make 24, which puts the
  // guide on another day.
  await later(18);
  const programme = guide.getByRole("button", { name: /, Harbour Two,/ }).nth(1);
  // The label is kept to find this very programme after the player was open. Had the guide gone
  // back to the present meanwhile, the click on that name would find nothing.
  const name = (await programme.getAttribute("aria-label"))!;
  await watch(page, "Harbour Two");
  await page.goBack();
  await guide.getByRole("button", { name, exact: true }).click();
  // A text such as "TUE MAY 5 · 20:00 – 21:00" fits: weekday, month and date come before the
  // hours, as the programme isn't one of today.
  await expect(page.getByTestId("live-screen").getByText(/^[A-Z]{3} [A-Z]{3} \d+ · .* – /)).toBeVisible();
});

test("a broadcast that stalls or breaks off goes on by itself, and one that is over says so", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await openGuide(page);
  await watch(page, "Storm Watch");
  await expect.poll(() => playhead(page)).toBeGreaterThan(1);
  // The stall must be seen before its end is awaited, since toBeHidden alone would pass while the
  // picture still runs.
  await expect(page.getByText("BUFFERING")).toBeVisible();
  await expect(page.getByText("BUFFERING")).toBeHidden();
  await expect.poll(() => playhead(page)).toBeGreaterThan(13);

  await open(page, "#/live");
  await watch(page, "Last Broadcast");
  const opened = () => server.requests().filter(({ url }) => url.includes("AutoOpenLiveStream=true")).length;
  // Requests for the channel before may be in the log too, so the count is compared with its own
  // earlier value and not with a fixed number.
  const before = opened();
  await expect.poll(opened).toBe(before + 1);
  // The order matters: the playhead is first seen below 10 and then has to pass it, which shows
  // that the picture really moves on.
  await expect.poll(() => playhead(page)).toBeLessThan(10);
  await expect.poll(() => playhead(page)).toBeGreaterThan(10);
  // The fault has no limit of times, so from here on each new try to get the channel fails and the
  // page has to say that it's over.
  server.control.fault({ path: "/Items/*/PlaybackInfo", status: 500 });
  await expect(tuning(page)).toContainText("Last Broadcast has stopped");
  await expect.poll(() => server.control.openChannels()).toEqual([]);
});

test("a pause holds, however long it is", async ({ page, server, signIn }) => {
  await signIn();
  await openGuide(page);
  await watch(page, "Harbour Two");
  await expect.poll(() => playhead(page)).toBeGreaterThan(1);
  await page.keyboard.press("k");
  const position = () => page.locator("video").evaluate((video: HTMLVideoElement) => video.currentTime);
  const paused = await position();
  server.control.behave({ receivedSec: 600 });
  // If the server has received 600 seconds and the pause stands at 2, the picture is 598 seconds
  // behind, which reads -9:58.
  await expect(page.getByTestId("live-badge")).toContainText("-9:");
  expect(await position()).toBe(paused);
  await page.keyboard.press("k");
  await expect.poll(() => playhead(page)).toBeGreaterThan(paused + 1);
  // Playing on from the pause stays far below 100, whereas a jump to the live end would land near
  // 600.
  expect(await position()).toBeLessThan(100);
});

test("a channel that never comes is given up, with a way on", async ({ page, server, signIn }) => {
  // The clock is replaced before the page signs in, so that the timers which later decide about
  // giving up already run on it.
  await page.clock.install();
  await signIn();
  await openGuide(page);
  await watch(page, "Far Mast");
  await expect(tuning(page)).toContainText("12 · Far Mast");
  await passTime(page, 30);
  await expect(tuning(page)).toContainText("takes a little longer");
  await passTime(page, 35);
  await expect(tuning(page)).toContainText("Far Mast isn't starting");
  await page.getByTestId("live-retry").click();
  await expect(tuning(page)).toContainText("TUNING IN");
  // The new try waits from zero again, so the 30 and 35 seconds of the first one pass here in one
  // go.
  await passTime(page, 65);
  await tuning(page).getByRole("button", { name: "Guide" }).click();
  await expect(page.getByTestId("live-screen")).toBeVisible();
  // A channel that never showed a picture may still have been opened on the server, and it has to
  // be let go as well.
  await expect.poll(() => server.control.openChannels()).toEqual([]);
});

test("a stream whose address has run out is fetched anew", async ({ page, server, signIn }) => {
  await signIn();
  await openGuide(page);
  await watch(page, "Harbour Two");
  await expect.poll(() => playhead(page)).toBeGreaterThan(1);
  // As after a minute of sleep, in which nobody asked for it.
  const playing = server.requests().find(({ url }) => url.includes("live.m3u8"))!;
  // The server's own address serves as the base in case the logged one is just a path.
  const session = new URL(playing.url, server.url).searchParams.get("PlaySessionId");
  const { call } = await connect(server, "Ada", "desk");
  // Another device ends the stream by its session, so the page isn't told and finds out by its
  // next request.
  await call(`/Videos/ActiveEncodings?playSessionId=${session}`, { method: "DELETE" });
  const opened = () => server.requests().filter(({ url }) => url.includes("IsPlayback=true")).length;
  // The first of the two requests began the stream, and the second has to come without a press
  // from the user.
  await expect.poll(opened).toBe(2);
  await expect.poll(() => playhead(page)).toBeGreaterThan(1);
  await expect.poll(() => server.control.openChannels()).toEqual(["Harbour Two"]);

  await page.keyboard.press("Escape");
  await expect(page.getByTestId("live-screen")).toBeVisible();
  await expect.poll(() => server.control.openChannels()).toEqual([]);
});

test.describe("with 400 channels", () => {
  test.use({ scene: "large" });

  test("one is found, liked, and seen first from then on", async ({ page, server, signIn }) => {
    await signIn("Cleo");
    await openGuide(page);
    const rows = page.getByTestId("guide").getByRole("listitem");
    // The words stand the other way round than in "Cable 385", so the search must not depend on
    // their order.
    await page.getByPlaceholder("Find a channel (400 channels)").fill("385 cable");
    await expect(rows).toHaveCount(1);
    await page.getByRole("button", { name: "Add Cable 385 to favourites" }).click();
    await page.getByRole("button", { name: "Clear channel search" }).click();
    await page.getByRole("radio", { name: "★ Favorites" }).click();
    await expect(rows).toHaveCount(1);
    await page.getByRole("radio", { name: "All" }).click();
    // With the filter gone, the liked channel stands before those that would otherwise come ahead
    // of it.
    await expect(rows.first()).toContainText("Cable 385");

    await page.getByTestId("channel-search").fill("nothing like it");
    await expect(page.getByTestId("live-empty")).toContainText("No channel matches “nothing like it”.");
    await page.getByTestId("channel-search").fill("");

    // Far down, programmes come for the rows in view, and a choice shows where the user is.
    await page.mouse.move(700, 500);
    await page.mouse.wheel(0, 15_000);
    // The locator looks for the last row anew whenever it's used, so it means the last one there
    // after scrolling.
    const programme = rows
      .last()
      .getByRole("button", { name: /, Cable/ })
      .first();
    await programme.click();
    await expect(page.getByRole("dialog")).toContainText(/CABLE \d+/);
    await page.keyboard.press("Escape");
    const asked = server.requests().filter(({ url }) => url.includes("/LiveTv/Programs") && /ChannelIds/i.test(url));
    // One request for each channel could make 400, so a number below 20 shows that the guide
    // doesn't ask row by row.
    expect(asked.length).toBeLessThan(20);
  });
});

test("a programme is marked for recording, by those who may", async ({ page, signIn, openAnother }) => {
  await signIn();
  await openGuide(page);
  await page.getByRole("button", { name: "Record" }).click();
  await expect(page.getByRole("button", { name: "Recording" })).toBeVisible();

  const other = await openAnother("Ben");
  await openGuide(other);
  // Something of the loaded page is awaited first, because toBeHidden would also pass on a page
  // that is still empty.
  await expect(other.getByTestId("watch-live")).toBeVisible();
  // The pattern covers both "Record" and "Recording".
  await expect(other.getByRole("button", { name: /^Record/ })).toBeHidden();
});

test.describe("on a phone", () => {
  test.use({ viewport: { width: 390, height: 844 } });

  test("a chosen programme's channel is liked, and makes room for one of the next category", async ({
    page,
    signIn,
  }) => {
    await signIn();
    await openGuide(page);
    await page.getByRole("button", { name: /^2 Harbour Two/ }).click();
    const star = page.getByRole("button", { name: "Add Harbour Two to favourites" });
    await star.last().click();
    await page.keyboard.press("Escape");
    await expect(page.getByRole("button", { name: "Remove Harbour Two from favourites" })).toBeVisible();

    await page.getByRole("radio", { name: "★ Favorites" }).click();
    await expect(page.getByTestId("guide").getByRole("listitem")).toHaveCount(3);
    await expect(page.getByTestId("live-screen")).toContainText("ON NOW · HARBOUR TWO");
    // Harbour Two stays chosen among the favourites, but Sports doesn't list it, so the choice has
    // to pass to a channel that is there.
    await page.getByRole("radio", { name: "Sports" }).click();
    await expect(page.getByTestId("live-screen")).toContainText("ON NOW · TERRACE SPORTS HD");
  });
});

test.describe("on a television", () => {
  test.use({ build: "tizen", viewport: { width: 1920, height: 1080 } });

  test("a remote turns the guide where its programmes end, and the hours stay in view", async ({ page, signIn }) => {
    await signIn();
    await openGuide(page);
    await page.mouse.move(900, 900);
    await page.mouse.wheel(0, 3000);
    const programmes = page.getByTestId("guide").getByRole("button", { name: /, Storm Watch,/ });
    // Both names are read before the guide turns, since the locators then point at whatever is
    // first and last by that time.
    const first = (await programmes.first().getAttribute("aria-label"))!;
    const last = (await programmes.last().getAttribute("aria-label"))!;
    await programmes.last().focus();
    await page.keyboard.press("ArrowRight");
    // After the turn another programme is the last one, while the focus stays on the one that was
    // last before.
    await expect(programmes.last()).not.toHaveAccessibleName(last);
    await expect(page.getByRole("button", { name: last, exact: true })).toBeFocused();
    await expect(page.getByRole("button", { name: "Later" })).toBeInViewport();

    await programmes.first().focus();
    await page.keyboard.press("ArrowLeft");
    // The turn to the left undoes the one to the right, so the first name is back.
    await expect(programmes.first()).toHaveAccessibleName(first);
  });

  test("a remote goes through the channels by one key on screen", async ({ page, signIn }) => {
    await keepControls(page);
    await signIn();
    await openGuide(page);
    await expect(page.getByTestId("watch-live")).toBeFocused();
    await page.keyboard.press("Enter");
    const down = page.getByRole("button", { name: "Channel down" });
    await down.focus();
    await page.keyboard.press("Enter");
    await expect(page.getByTestId("live-player")).toContainText("NORTH NEWS 24");
    // The next Enter goes to whatever has the focus, so the key must keep it while the channel
    // changes around it.
    await expect(down).toBeFocused();
    await page.keyboard.press("Enter");
    await expect(page.getByTestId("live-player")).toContainText("TERRACE SPORTS HD");
    await expect(down).toBeFocused();
  });
});

test.describe("in a phone's own app", () => {
  test.use({ build: "device", viewport: { width: 390, height: 844 } });

  test("a channel plays", async ({ page, signIn }) => {
    await signIn();
    // The way leads through the app's own menus here, not through an address as in openGuide.
    await page.getByText("Library").click();
    await page.getByText("Live TV").click();
    await page.getByLabel("Watch Harbour Two", { exact: true }).click();
    await expect.poll(() => playhead(page)).toBeGreaterThan(1);
  });
});
