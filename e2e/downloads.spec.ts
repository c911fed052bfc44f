/*
 * Downloads films and a season from the sample server into the browser's storage, and checks that
 * they play, survive interruptions and agree with what the server holds. `findFilm` chooses a film
 * over a connection of its own, `download` orders it through the page, and `server.control` then
 * takes the server away, restarts it, or delays and cuts its answers. What is watched offline
 * waits in the page and has to reach the server once that is back. Other tests set two tabs or two
 * devices against each other, or look at pages where downloading isn't possible.
 */
import { createHash } from "node:crypto";
import type { Page } from "@playwright/test";
import type { SampleServer } from "../server/createSampleServer";
import { connect } from "../server/testing/connect";
import { expect, test } from "./fixtures";
import { jump, open, playhead, pressControl, reports } from "./playing";

type Listed = { Id: string; MediaSources: { Id: string; Container: string }[] };

/**
 * The container must be exactly "mp4"; a list such as "mov,mp4" would not count.
 */
const isPlain = ({ Container }: Listed["MediaSources"][number]) => Container === "mp4";

/** A film that has a version which browsers play as it is, besides better ones. */
const findFilm = async (server: SampleServer) => {
  const { call, read, userId } = await connect(server, "Ada", "desk");
  const { Items } = await read(`/Users/${userId}/Items?Recursive=true&IncludeItemTypes=Movie&Fields=MediaSources`);
  // One plain version among several is enough. If no film has one, the test fails on the next
  // line, at `film.Id`.
  const film: Listed = Items.find(({ MediaSources }: Listed) => MediaSources.some(isPlain));
  return { id: film.Id, versionId: film.MediaSources.find(isPlain)?.Id, call, userId };
};

const download = async (page: Page, id: string) => {
  await open(page, `#/title/${id}`);
  await page.getByTestId("download-key").click();
  await page.getByTestId("start-download").click();
  // The picker closes once the choice is taken. Leaving the page sooner could lose the order.
  await expect(page.getByTestId("download-picker")).toBeHidden();
  await open(page, "#/downloads");
  // This is a locator, not a finished download. It is looked up anew at each use, so it still
  // works after a reload, and callers have to wait for "READY OFFLINE" themselves.
  return page.getByTestId("movie-download");
};

/** What the site keeps of a film, as the hash of its bytes. */
const keptFilm = (page: Page) =>
  page.evaluate(async () => {
    // The file system that the browser keeps for this origin alone. The folder isn't created here,
    // so the call rejects if nothing was ever downloaded.
    const root = await navigator.storage.getDirectory();
    const folder = await root.getDirectoryHandle("velmoria-downloads");
    for await (const [name, handle] of folder as unknown as AsyncIterable<[string, FileSystemFileHandle]>) {
      // Only names that begin with "v-" count, and the first of them ends the search. The test
      // that uses this must therefore keep a single film. Without any, the result is undefined and
      // matches no hash.
      if (!name.startsWith("v-")) continue;
      const bytes = await (await handle.getFile()).arrayBuffer();
      const hash = new Uint8Array(await crypto.subtle.digest("SHA-256", bytes));
      // Without the padding a byte of 10 would give "a" instead of "0a", and the text would not
      // equal the hex digest that Node makes.
      return Array.from(hash, (byte) => byte.toString(16).padStart(2, "0")).join("");
    }
  });

test("a downloaded film plays without the server, with subtitles, and its place gets there later", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  const { id } = await findFilm(server);
  await expect(await download(page, id)).toContainText("READY OFFLINE");

  server.control.offline();
  await page.reload();
  await open(page, `#/title/${id}`);
  // The copy on the device has to be chosen by itself, since nobody picks a version in this test.
  await expect(page.getByRole("radio", { name: /^On this device/ })).toBeChecked();
  await open(page, "#/downloads");
  await page.getByTestId("movie-download").getByRole("button", { name: "Play" }).click();
  await expect.poll(() => playhead(page)).toBeGreaterThan(0.5);
  await pressControl(page, "Subtitles");
  await page.getByRole("radio", { name: /English/ }).click();
  // The subtitle names the minute: 901 seconds are 15:01, so the line that begins at 900 seconds,
  // 15:00, is still on screen.
  await jump(page, 901);
  await expect(page.getByText("It is 15:00, and all is well.")).toBeVisible();
  await open(page, "#/downloads");
  const unsentSec = () =>
    page.evaluate(() => {
      // Reports that couldn't be sent wait here as an object, of which the first entry is read. A
      // missing item or an empty object gives 0, so the poll goes on until a place is noted.
      const unsent = JSON.parse(localStorage.getItem("velmoria-pending-progress") ?? "{}");
      const [report] = Object.values<{ PositionTicks: number }>(unsent);
      return (report?.PositionTicks ?? 0) / 10_000_000;
    });
  await expect.poll(unsentSec).toBeGreaterThan(900);

  server.control.online();
  await page.reload();
  // Only the stop reports of this film count. Before the first one arrives the place reads as 0
  // and the poll goes on.
  const places = () => reports(server).filter(({ event, itemId }) => event === "stop" && itemId === id);
  await expect.poll(() => places().at(-1)?.sec ?? 0).toBeGreaterThan(900);
});

test("a film that is cut off again and again, and by a reload, ends with the server's bytes", async ({
  page,
  server,
  signIn,
}) => {
  const { id, versionId, call, userId } = await findFilm(server);
  // Leaves only the mp4 versions in the answer. "Original" could otherwise choose a better one,
  // and the bytes would be compared with those of another version.
  await page.route(`**/Users/*/Items/${id}?*`, async (route) => {
    const reply = await route.fetch();
    const film: Listed = await reply.json();
    await route.fulfill({ response: reply, json: { ...film, MediaSources: film.MediaSources.filter(isPlain) } });
  });
  const document = "/DisplayPreferences/velmoria-next";
  // Stored before the sign-in, so that the app finds the setting when it loads. `settings` is
  // itself a string of JSON within the JSON.
  await call(`${document}?userId=${userId}&client=velmoria-web`, {
    body: { Id: "velmoria-next", Client: "velmoria-web", CustomPrefs: { settings: '{"downloadQuality":"Original"}' } },
  });
  await signIn();
  // Three transfers break off after 2.5 million bytes each, so the film can arrive only if the app
  // goes on by itself every time.
  server.control.fault({ method: "GET", path: "/Videos/*/stream", cutAfter: 2_500_000, times: 3 });
  const transfers = () =>
    server.requests().filter(({ method, url }) => method === "GET" && /\/stream\?.*Static=true/i.test(url)).length;
  const line = await download(page, id);
  // A second transfer means that the first was cut and taken up again. The reload then strikes in
  // the middle of the work, with part of the film already kept.
  await expect.poll(transfers).toBe(2);
  await page.reload();
  await expect(line).toContainText("READY OFFLINE");

  const whole = await call(`/Videos/${id}/stream?static=true&mediaSourceId=${versionId}`);
  // Fetched in one piece, as the measure. A gap or an overlap where two parts of the download meet
  // would change the hash.
  const bytes = Buffer.from(await whole.arrayBuffer());
  expect(await keptFilm(page)).toBe(createHash("sha256").update(bytes).digest("hex"));
});

test("a tab has the other one transfer what it asks for, and takes over when that is closed", async ({
  page,
  context,
  server,
  signIn,
}) => {
  await signIn();
  await open(page, "#/downloads");
  // It looks after the transfers from now on.
  const held = () => page.evaluate(async () => (await navigator.locks.query()).held?.map(({ name }) => name));
  // The other tab is opened only after this one holds the lock, which settles which of the two
  // does the transfers. Opened earlier, it might have got the lock itself.
  await expect.poll(held).toContain("velmoria-downloads");
  const other = await context.newPage();
  await other.goto(page.url());
  const { id } = await findFilm(server);
  // The delay keeps the transfer in its beginnings long enough for both tabs to show it and for
  // the first to be closed.
  server.control.fault({ path: "/Videos/*/stream*", method: "GET", delayMs: 3000 });
  const film = await download(other, id);
  for (const tab of [page, other]) await expect(tab.getByTestId("download-row")).toContainText("STARTING");
  // The browser frees the locks of a closed page, so the remaining tab can take this one and
  // finish the film.
  await page.close();
  await expect(film).toContainText("READY OFFLINE");
});

test("a film goes on from the server when another tab deletes the copy that plays", async ({
  page,
  context,
  server,
  signIn,
}) => {
  await signIn();
  const { id } = await findFilm(server);
  await expect(await download(page, id)).toContainText("READY OFFLINE");
  const other = await context.newPage();
  await other.goto(page.url());
  await page.getByTestId("movie-download").getByRole("button", { name: "Play" }).click();
  await expect.poll(() => playhead(page)).toBeGreaterThan(0.5);
  await jump(page, 600);
  await other
    .getByTestId("movie-download")
    .getByRole("button", { name: /^Delete/ })
    .click();
  // The first start belongs to the copy, the second to the stream that replaces it.
  await expect.poll(() => reports(server).filter(({ event }) => event === "start")).toHaveLength(2);
  // The change of source must keep the place: from the beginning, the film would need ten minutes
  // to get here.
  await expect.poll(() => playhead(page)).toBeGreaterThan(600);
});

test.describe("on a phone", () => {
  test.use({ build: "device", viewport: { width: 390, height: 844 } });

  test("a film lies in the phone's files, and plays from there", async ({ page, server, signIn }) => {
    await signIn();
    await page
      .getByRole("link", { name: /^Ashgrove/ })
      .first()
      .click();
    const key = page.getByTestId("download-key").first();
    await key.click();
    await page.getByTestId("start-download").click();
    // The key's name changes only when the transfer is done, so the server isn't taken away too
    // early.
    await expect(key).toHaveAccessibleName(/^Downloaded/);
    server.control.offline();
    await page
      .getByRole("button", { name: /^Resume/ })
      .first()
      .click();
    await expect.poll(() => playhead(page)).toBeGreaterThan(0.5);

    // However long a busy machine takes, the app notices in its first moments that the server is away.
    await page.clock.setFixedTime(new Date());
    await page.reload();
    // Without the server, the reload ends on the downloads, where there is still something to
    // play.
    await expect(page.getByRole("heading", { name: "Downloads", exact: true })).toBeVisible();
  });
});

test("two devices see each other's downloads, and one asks the other for a film", async ({
  page,
  server,
  signIn,
  openAnother,
}) => {
  await signIn();
  const { id } = await findFilm(server);
  const phone = await openAnother();
  // Renames a device from within its own window, where its tile is taken to be the first. The
  // names matter later, when each window looks for the other's downloads by them.
  const named = async (device: Page, name: string) => {
    await open(device, "#/downloads");
    const tile = device.getByTestId("device-tile").first();
    await tile.getByRole("button", { name: "Rename" }).click();
    await tile.getByRole("textbox", { name: "Device name" }).fill(name);
    await tile.getByRole("textbox", { name: "Device name" }).press("Enter");
    await expect(tile).toContainText(name);
  };
  await named(phone, "Phone");
  await named(page, "Desk");
  await expect(await download(page, id)).toContainText("READY OFFLINE");

  // What it tells the others comes a little later.
  await expect(async () => {
    await phone.reload();
    const onDesk = phone.getByRole("region", { name: "Downloads on Desk" });
    // The short limit lets `toPass` reload the phone soon again. One long wait would keep looking
    // at a page that was loaded before the news came.
    await expect(onDesk).toContainText("DOWNLOADED", { timeout: 3000 });
  }).toPass();

  const film = page.getByTestId("movie-download");
  await page.reload();
  await film.getByRole("button", { name: /^Send .* to another device$/ }).click();
  await page.getByRole("button", { name: "Download on Phone" }).click();
  await expect(page.getByRole("region", { name: "Downloads on Phone" })).toContainText("REQUESTED");

  // The phone has been open all along; after this reload it has to find the request and carry it
  // out without a click.
  await phone.reload();
  await expect(phone.getByTestId("movie-download")).toContainText("READY OFFLINE");
  await expect(phone.getByTestId("movie-download")).toContainText("ALSO ON DESK");
});

// Run at the width of a phone and at that of a desktop, as the two may be laid out differently.
for (const width of [390, 1440]) {
  test(`the user's devices push nothing down when they come late, on a page ${width} wide`, async ({
    page,
    server,
    signIn,
  }) => {
    await page.setViewportSize({ width, height: 900 });
    await signIn();
    server.control.fault({ path: "/DisplayPreferences/velmoria-dl-index", delayMs: 3000 });
    await open(page, "#/downloads");
    await expect(page.getByRole("button", { name: /^Keep downloads/ })).toBeVisible();
    const below = async () => (await page.getByText("Nothing downloaded yet").boundingBox())?.y;
    const before = await below();
    // Proves that the measurement above was made before the devices came. Without this line a fast
    // answer would let the test pass with nothing left to move.
    await expect(page.getByTestId("device-tile")).toHaveCount(0);
    await expect(page.getByTestId("device-tile")).toHaveCount(1);
    expect(await below()).toBe(before);
  });
}

test("a season is there after the server's restart, plays without it, and it hears of that later", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  const { userId, read } = await connect(server, "Ada", "desk");
  const { Items } = await read(`/Users/${userId}/Items?Recursive=true&IncludeItemTypes=Series&SearchTerm=Ashgrove`);
  const showPage = `#/title/${Items[0].Id}`;
  await open(page, showPage);
  await page.getByRole("button", { name: "Download Season 1" }).click();
  await page.getByTestId("start-download").click();
  await expect(page.getByTestId("download-picker")).toBeHidden();
  // Any number from 1 to 8 will do, since it depends on the machine how far the season has got by
  // now.
  await expect(page.getByTestId("download-indicator")).toHaveAccessibleName(/[1-8] (active|ready)/);
  server.control.offline();
  // The app has to have noticed the loss before the server returns; otherwise the interruption
  // might pass without being tested.
  await expect(page.getByTestId("offline-banner")).toBeVisible();
  server.control.restart({ ms: 2000 });
  server.control.online();
  await page.getByTestId("download-indicator").click();
  await page.getByRole("button", { name: "Open downloads" }).click();
  const show = page.getByRole("region", { name: "Ashgrove downloads" });
  // Eight episodes have to arrive after an interruption, which can take longer than the usual
  // limit.
  await expect(show).toContainText("8 OF 8 READY", { timeout: 90_000 });

  server.control.offline();
  await page.reload();
  // Waits for the film to run before it jumps, and again afterwards, so that the new place has
  // really been played and can be noted when the player is left.
  const watch = async (sec: number) => {
    await expect.poll(() => playhead(page)).toBeGreaterThan(0.2);
    await jump(page, sec);
    await expect.poll(() => playhead(page)).toBeGreaterThan(sec);
  };
  await show.getByRole("button", { name: "Play In Leaf offline" }).click();
  await watch(600);
  await open(page, showPage);
  await page.getByRole("button", { name: "Resume S1 E8" }).click();
  await expect.poll(() => playhead(page)).toBeGreaterThan(600);
  await open(page, "#/downloads");
  await show.getByRole("button", { name: "Play Undergrowth offline" }).click();
  // Late enough for the episode to count as watched, unlike the 600 seconds before. That is why
  // the show then offers episode 4, the one after it.
  await watch(1150);
  await open(page, showPage);
  await expect(page.getByRole("button", { name: "Play S1 E4" })).toBeVisible();

  server.control.online();
  const episodes = async () =>
    (await read(`/Users/${userId}/Items?Recursive=true&IncludeItemTypes=Episode&ParentId=${Items[0].Id}`)).Items;
  // The list counts from zero, so 2 is episode 3, which was watched to its end, and 7 is episode
  // 8, which was left at 600 seconds, or 6000000000 ticks.
  await expect.poll(async () => (await episodes())[2].UserData.Played).toBe(true);
  await expect
    .poll(async () => (await episodes())[7].UserData.PlaybackPositionTicks)
    .toBeGreaterThanOrEqual(6_000_000_000);
  await open(page, "#/downloads");
  await show.getByRole("button", { name: "Delete watched" }).click();
  // Three of the eight go: the one finished here and two others that count as watched. Episode 8
  // was only begun and has to stay.
  await expect(show).toContainText("5 OF 5 READY");
});

test("where nothing can be downloaded, the page says why, and invites to nothing", async ({ page, signIn }) => {
  // Has to run before the app's scripts, which would otherwise find a secure page: browsers treat
  // one from this machine as such even without https. The property is read-only, so it is defined
  // anew instead of assigned.
  await page.addInitScript(() => Object.defineProperty(window, "isSecureContext", { value: false }));
  await signIn();
  await open(page, "#/downloads");
  await expect(page.getByText("Downloads need a secure (https) address.")).toBeVisible();
  // An element that doesn't exist counts as hidden too. The check means something because the
  // reason above is visible first, so the page has been drawn.
  await expect(page.getByText("Nothing downloaded yet")).toBeHidden();
  await expect(page.getByRole("region", { name: "Storage" })).toBeHidden();
});

test("an account that may not download reads so, and is invited to nothing", async ({ page, signIn }) => {
  await signIn("Cleo");
  await open(page, "#/downloads");
  await expect(page.getByText("Your account may not download from this server.")).toBeVisible();
  await expect(page.getByText("Nothing downloaded yet")).toBeHidden();
});
