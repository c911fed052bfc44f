/*
 * Moves playback between two places and checks both ends: between two windows of the app, from
 * another client of the server onto this page, and onto a Google Cast receiver. A hand-over has a
 * fixed order: the target is open first, the sending page picks it and turns from a player into a
 * remote, and "Play here" fetches playback back. The tests read the outcome from the media
 * element, from what the page shows and from the reports that reached the server. What happens in
 * another window comes with a delay, so such checks mostly poll.
 */
import type { Page } from "@playwright/test";
import { admitCastSender } from "../scripts/admitCastSender.mjs";
import type { SampleServer } from "../server/createSampleServer";
import { connect } from "../server/testing/connect";
import { formatClock } from "../src/lib/clock";
import { expectOpenToAll } from "./expectOpenToAll";
import { expect, fillSignIn, test } from "./fixtures";
import { heard, listenIn } from "./listening";
import { jump, open, playEpisode, playhead, pressControl, reports, resumeFilm } from "./playing";

/**
 * The fields of a load request that the tests read. The value comes out of the page through a
 * cast, so nothing checks this shape at run time.
 */
type CastLoad = { currentTime: number; media: { metadata: { images: { url: string }[] } } };

/**
 * A string has to match the whole accessible name, so "Play" doesn't also find "Play here".
 * Playwright ignores `exact` for a regular expression, which fits names that go on with something
 * variable.
 */
const key = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: typeof name === "string" });
const remote = (page: Page) => page.getByTestId("cast-remote");

/** Picks the only other device of the user. */
const pickDevice = async (page: Page) => {
  // Playwright refuses to click when a locator matches several elements, so this holds only while
  // a single device reads READY.
  await pressControl(page, "Cast");
  await page.getByTestId("cast-sheet").getByText("READY").click();
  // Once the remote is visible, callers may press its keys straight away.
  await expect(remote(page)).toBeVisible();
};

type Devices = { page: Page; server: SampleServer; signIn(): Promise<void>; openAnother(): Promise<Page> };

/** Begins a film here and sends it to another window, which is answered. */
const sendFilmOver = async ({ page, server, signIn, openAnother }: Devices) => {
  // The other window is opened before anything plays, so that it is there to be picked when the
  // device sheet opens.
  const tv = await openAnother();
  await signIn();
  await resumeFilm(page, server);
  // A player that was merely placed at 120 seconds would not pass; the extra half second shows
  // that the film runs.
  await expect.poll(() => playhead(page)).toBeGreaterThan(120.5);
  await pickDevice(page);
  // The place has to travel with the film: one that began at zero there would need two minutes to
  // get this far.
  await expect.poll(() => playhead(tv)).toBeGreaterThan(120.5);
  return tv;
};

/**
 * Reads the element itself, because `playhead` gives 0 for a paused film and so can't tell where
 * it stands.
 */
const placeOf = (page: Page) => page.locator("video").evaluate((video: HTMLVideoElement) => video.currentTime);

test("a film goes on in another window, is steered from here, and comes back to the second", async ({
  page,
  server,
  signIn,
  openAnother,
}) => {
  const tv = await sendFilmOver({ page, server, signIn, openAnother });
  // The sending page gives up its player altogether; otherwise the film would run in both windows.
  await expect(page.locator("video")).toHaveCount(0);

  await key(page, "Pause").click();
  // Zero means that the player stands still, not that it was rewound: after "Play" it goes on past
  // 121.
  await expect.poll(() => playhead(tv)).toBe(0);
  await key(page, "Play").click();
  await expect.poll(() => playhead(tv)).toBeGreaterThan(121);

  // The click lands on the middle of the bar and so asks for half of the film's length, which has
  // to lie beyond 590 seconds. `boundingBox` gives null for an invisible element, and the test
  // would then fail on the next line.
  const bar = (await page.getByRole("slider", { name: "Seek" }).boundingBox())!;
  await page.mouse.click(bar.x + bar.width / 2, bar.y + bar.height / 2);
  await expect.poll(() => playhead(tv)).toBeGreaterThan(590);

  await key(page, "Pause").click();
  await expect.poll(() => playhead(tv)).toBe(0);
  // Taken only after the pause, so that the number holds still. It is then compared with the
  // remote's clock, with the place where this page goes on, and with the start that the server is
  // told of.
  const there = await placeOf(tv);
  await expect(page.getByTestId("cast-position")).toHaveText(formatClock(there));
  await expectOpenToAll(page);
  await key(page, "Switch device").click();
  await expectOpenToAll(page);
  await key(page, /^Play here/).click();
  await expect.poll(() => playhead(page)).toBeGreaterThan(there);
  // The film has been started more than once by now, here and in the other window, so the newest
  // start is the one to look at.
  const startedAt = () => reports(server).findLast(({ event }) => event === "start")!.sec;
  // The place may differ by less than 1.5 seconds either way: for 600, a start at 599 passes and
  // one at 602 doesn't.
  await expect.poll(() => Math.abs(startedAt() - there)).toBeLessThan(1.5);
  await expect(tv.locator("video")).toHaveCount(0);
});

test("a phone whose browser reloads the page goes on as the remote, and plays what the television sends back", async ({
  page,
  server,
  signIn,
  openAnother,
}) => {
  const tv = await sendFilmOver({ page, server, signIn, openAnother });
  // Moves the film far from where it was sent. The last check can then tell the television's
  // present place, past 600, from the 120 seconds that this page knew.
  await jump(tv, 600);
  // The distinct playbacks in the order of their first report: reports of a, a and b give [a, b].
  // An unchanged list after the reload shows that the page came back as a remote and began no
  // playback of its own.
  const played = () => [...new Set(reports(server).map(({ playback }) => playback))];
  const before = played();
  await page.reload();
  await expect(remote(page)).toBeVisible();
  await key(page, "Pause").click();
  await expect.poll(() => playhead(tv)).toBe(0);
  expect(played()).toEqual(before);

  await pickDevice(tv);
  await expect.poll(() => playhead(page)).toBeGreaterThan(600);
});

test("the episode that comes back is the one that the other window had gone on to", async ({
  page,
  server,
  signIn,
  openAnother,
}) => {
  const tv = await openAnother();
  await signIn();
  // A special: the server sends the rest of the series along.
  const [first, second] = await playEpisode(page, server, "Emberline");
  await pickDevice(page);
  await expect.poll(() => playhead(tv)).toBeGreaterThan(0);
  expect(tv.url()).toContain(first);
  // Only the id within the hash is exchanged, which takes the other window to the next episode
  // while the rest of its address stays.
  await open(tv, new URL(tv.url()).hash.replace(first!, second!));
  // The page that steers follows along: its own address changes to the second episode, though
  // nobody touched it.
  await expect(page).toHaveURL(new RegExp(second!));
  await key(page, "Switch device").click();
  await key(page, /^Play here/).click();
  await expect.poll(() => playhead(page)).toBeGreaterThan(0);
  // `playhead` can't tell one episode from another, so the last start report has to name the one
  // that plays.
  await expect.poll(() => reports(server).findLast(({ event }) => event === "start")?.itemId).toBe(second);
});

/**
 * Ticks in a second. The 300 seconds of `playFilm` go out as 3000000000, and the seek to
 * 6000000000 further down means 600 seconds.
 */
const TICKS = 10_000_000;

/** Another app of a user's, which steers the one device that it finds. */
const openRemote = async (server: SampleServer, user: string) => {
  const { call, read, userId } = await connect(server, user, "desk");
  // The first session that the user may control, or undefined for an empty list. Tests poll this
  // until the page has made itself known, and send nothing before.
  const find = async () => (await read(`/Sessions?ControllableByUserId=${userId}`))[0]?.Id;
  const films = await read(`/Users/${userId}/Items?Recursive=true&IncludeItemTypes=Movie&SearchTerm=Dry%20River`);
  const { MediaStreams } = await read(`/Users/${userId}/Items/${films.Items[0].Id}`);
  // The type is checked as well, since an audio track can be French too. The prefix accepts "fr"
  // as well as "fre" and "fra".
  const isFrench = (stream: { Type: string; Language: string }) =>
    stream.Type === "Subtitle" && stream.Language.startsWith("fr");
  return {
    find,
    read,
    userId,
    send: async (command: string, body?: object) => {
      // The session is looked up for each command, so that a command reaches whichever tab is
      // listed at that moment. With none there, the path would hold the word "undefined".
      const reply = await call(`/Sessions/${await find()}/${command}`, { method: "POST", body });
      // This status only says that the server took the command. Whether the page obeyed is for the
      // tests to check on the page.
      expect(reply.status).toBe(204);
    },
    frenchSubtitles: String(MediaStreams.find(isFrench).Index),
    playFilm: `Playing?PlayCommand=PlayNow&ItemIds=${films.Items[0].Id}&StartPositionTicks=${300 * TICKS}`,
  };
};

test.describe("without the companion plugin", () => {
  test.use({ scene: "plain" });

  test("other apps find this one again after the server's restart", async ({ server, signIn }) => {
    await signIn();
    const { find } = await openRemote(server, "Ada");
    await expect.poll(find).toBeTruthy();
    server.control.restart({ ms: 3500 }); // the app is back before the server is ready;
    // While the server is away `find` rejects, and a rejection would end the poll. As undefined it
    // only counts as "not yet", and the poll asks again.
    await expect.poll(() => find().catch(() => undefined)).toBeTruthy();
  });
});

test("another app starts a film here, steers it, writes a message and ends it; other people's can't", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  const { find, send, playFilm, frenchSubtitles } = await openRemote(server, "Ada");
  await expect.poll(find).toBeTruthy();
  await send(playFilm);
  await expect.poll(() => playhead(page)).toBeGreaterThan(300);

  await send("Command", { Name: "SetSubtitleStreamIndex", Arguments: { Index: frenchSubtitles } });
  // The line carries a time that depends on when it is read, so only its shape is compared.
  await expect(page.getByText(/^Il est \d+:\d\d, et tout va bien\.$/)).toBeVisible();
  await send("Command", { Name: "SetVolume", Arguments: { Volume: "35" } });
  const volume = () => page.locator("video").evaluate((video: HTMLVideoElement) => video.volume);
  // The command counts volume from 0 to 100, the video element from 0 to 1, so 35 has to arrive as
  // 0.35.
  await expect.poll(volume).toBe(0.35);
  await send("Message", { Header: "Dinner", Text: "It is ready.", TimeoutMs: 60_000 });
  // The header and the text are compared as one string, without a space between them.
  await expect(page.getByTestId("cast-notice")).toHaveText("DinnerIt is ready.");

  const id = await find();
  const { call } = await connect(server, "Ben", "another desk");
  // Ben gets the same 204 that a command which works would get, so the status proves nothing. That
  // his stop had no effect shows in the next lines, where the film still follows a seek and runs
  // on past 600.
  expect((await call(`/Sessions/${id}/Playing/Stop`, { method: "POST" })).status).toBe(204);
  await send("Playing/Seek?SeekPositionTicks=6000000000");
  await expect.poll(() => playhead(page)).toBeGreaterThan(600);
  await send("Playing/Stop");
  await expect(page.getByTestId("home-screen")).toBeVisible();
});

test("a series that another app sends begins with its first season, and an episode is the one that was sent", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  const { find, send, read, userId } = await openRemote(server, "Ada");
  await expect.poll(find).toBeTruthy();
  const { Items } = await read(`/Users/${userId}/Items?Recursive=true&IncludeItemTypes=Series&SearchTerm=Emberline`);
  const { Items: episodes } = await read(
    `/Users/${userId}/Items?Recursive=true&IncludeItemTypes=Episode&ParentId=${Items[0].Id}`,
  );
  // Looks an episode up by its season and its number within that season. A pair that doesn't exist
  // makes the test fail here, at `.Id`.
  const numbered = (season: number, episode: number) =>
    episodes.find((one: Record<string, number>) => one.ParentIndexNumber === season && one.IndexNumber === episode).Id;
  // Pairs of what is sent and what has to open. The series must lead to episode 1 of season 1,
  // though it also has a season 0 with specials; a special or an ordinary episode that is sent
  // itself must open as that very one.
  for (const [sent, played] of [
    [Items[0].Id, numbered(1, 1)],
    [numbered(0, 2), numbered(0, 2)],
    [numbered(1, 2), numbered(1, 2)],
  ]) {
    await send(`Playing?PlayCommand=PlayNow&ItemIds=${sent}`);
    await expect(page).toHaveURL(new RegExp(played));
  }
});

/** Its first song plays, and is what the page shows. */
const playAlbum = async (page: Page) => {
  await open(page, "#/music");
  await page.getByRole("link", { name: "Low Tide" }).first().click();
  // Looked for within the album's screen, so that a "Play" elsewhere on the page can't be meant.
  await page.getByTestId("album-screen").getByRole("button", { name: "Play", exact: true }).click();
  await expect.poll(async () => (await heard(page)).sec).toBeGreaterThan(1);
  await key(page, "Queue").click();
};

test("an album goes on in another window, is steered from here, and comes back", async ({
  page,
  context,
  signIn,
  openAnother,
}) => {
  // Comes before everything else, as in the other tests that read `heard`.
  await listenIn(context);
  const tv = await openAnother();
  await signIn();
  await playAlbum(page);
  await key(page, "Devices").click();
  await page.getByTestId("cast-sheet").getByText("READY").click();
  // A window offers "Pause" while its music runs and "Play" while it stands, so the name of the
  // key tells the state of the other window.
  await expect(key(tv, "Pause")).toBeVisible();
  // Checked once, without a poll: by the time the other window plays, this one must already be
  // silent.
  expect((await heard(page)).playing).toBe(false);
  await key(page, "Next").click();
  const song = (window: Page) => window.getByRole("heading", { name: "Paper Boats", exact: true });
  await expect(song(tv)).toBeVisible();
  await expect(song(page)).toBeVisible();
  await key(page, "Pause").click();
  await expect(key(tv, "Play")).toBeVisible();
  // The reload comes while the song is paused. The page has to find the song again and still steer
  // the other window, instead of starting its own player.
  await page.reload();
  await expect(song(page)).toBeVisible();
  await key(page, "Play").click();
  await expect(key(tv, "Pause")).toBeVisible();

  await page.getByTestId("now-playing-screen").getByRole("button", { name: "Velmoria" }).click();
  await key(page, /^Play here/).click();
  await expect.poll(async () => (await heard(page)).playing).toBe(true);
  await expect(tv.getByTestId("now-playing-screen")).toBeHidden();
});

test("an album that another app sends plays as music, and an administrator can stop it; a channel opens, too", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("Ben");
  const { find, send, read, userId } = await openRemote(server, "Ben");
  await expect.poll(find).toBeTruthy();
  const { Items: albums } = await read(`/Users/${userId}/Items?Recursive=true&IncludeItemTypes=MusicAlbum&Limit=1`);
  // Sorted by track number, so that `song(0)` and `song(1)` are the album's first and second, the
  // order in which it has to play.
  const { Items: songs } = await read(`/Users/${userId}/Items?ParentId=${albums[0].Id}&SortBy=IndexNumber`);
  await send(`Playing?PlayCommand=PlayNow&ItemIds=${albums[0].Id}`);
  const song = (place: number) => page.getByRole("heading", { name: songs[place].Name, exact: true });
  await expect(song(0)).toBeVisible();
  await send("Playing/NextTrack");
  await expect(song(1)).toBeVisible();
  await expect(key(page, "Pause")).toBeVisible();
  await send("Command", { Name: "SetVolume", Arguments: { Volume: "35" } });
  // Reads the volume back from the server's list of sessions, which is where other apps see it. It
  // counts to 100 there, so 35 returns as 35.
  const volume = async () => (await read(`/Sessions?ControllableByUserId=${userId}`))[0].PlayState.VolumeLevel;
  await expect.poll(volume).toBe(35);
  await send("Playing/Pause");
  await expect(key(page, "Play")).toBeVisible();

  const id = await find();
  const { call } = await connect(server, "Ada", "office");
  // The same request that did nothing for Ben in an earlier test ends the music here, because Ada
  // is an administrator. The status is the same both times; the home screen tells the difference.
  expect((await call(`/Sessions/${id}/Playing/Stop`, { method: "POST" })).status).toBe(204);
  await expect(page.getByTestId("home-screen")).toBeVisible();

  const { Items: channels } = await read(`/LiveTv/Channels?userId=${userId}&Limit=1`);
  await send(`Playing?PlayCommand=PlayNow&ItemIds=${channels[0].Id}`);
  await expect(page.getByTestId("live-player")).toBeVisible();
  await send("Playing/Stop");
  await expect(page.getByTestId("live-player")).toBeHidden();
});

test("of two tabs one does what another app asks, and the other once that is closed", async ({
  page,
  context,
  server,
  signIn,
}) => {
  await signIn();
  const { find, send, playFilm } = await openRemote(server, "Ada");
  await expect.poll(find).toBeTruthy();
  // A tab of the same context shares its storage, so it is signed in without a form.
  const tab = await context.newPage();
  await tab.goto(page.url());
  await expect(tab.getByTestId("home-screen")).toBeVisible();

  await send(playFilm);
  await expect.poll(() => playhead(page)).toBeGreaterThan(300);
  // Asked only after the film runs in the first tab; earlier, it would hold even if both tabs were
  // about to obey.
  await expect(tab.getByTestId("home-screen")).toBeVisible();
  const announced = () => server.requests().filter(({ url }) => url === "/Sessions/Capabilities/Full").length;
  // Counted before the tab closes, so that the remaining tab's own announcement is the one that is
  // added. The second film is sent only after that, when there is somebody to take it.
  const before = announced();
  await page.close();
  await expect.poll(announced).toBe(before + 1);
  await send(playFilm);
  await expect.poll(() => playhead(tab)).toBeGreaterThan(300);
});

test("who opens another profile leaves the television to the one before, and is told so", async ({
  page,
  server,
  signIn,
  openAnother,
}) => {
  const tv = await sendFilmOver({ page, server, signIn, openAnother });
  await open(page, "#/profiles");
  await page.getByTestId("add-profile").click();
  await fillSignIn(page, "Ben", "ben");
  await expect(page.getByTestId("cast-notice")).toContainText("plays on for Ada.");
  await expect(page.getByTestId("home-screen")).toBeVisible();
  // The new profile must not be given the remote of the one before.
  await expect(page.getByTestId("cast-mini-bar")).toHaveCount(0);
  // A film that had been paused or stopped would not read above 120, so the television plays on.
  expect(await playhead(tv)).toBeGreaterThan(120);
});

test.describe("on Google Cast, in Chromium", () => {
  const SENDER = "https://cast.example/sender.js";

  // To the browser, a page that the test answers itself doesn't come from this machine, where the server is.
  test.use({ permissions: ["local-network-access"] });

  test.beforeEach(async ({ page }) => {
    // Runs before the page's own scripts, and keeps a `chrome` object that the browser already
    // has. Where there is none, the page finds an empty one.
    await page.addInitScript(() => Object.assign(window, { chrome: "chrome" in window ? window.chrome : {} }));
    await page.route(`${SENDER}*`, (route) =>
      route.fulfill({ contentType: "text/javascript", path: "e2e/standInCastSender.js" }),
    );
    // The page as a build makes it that was given this address.
    await page.route(
      ({ pathname }) => pathname === "/",
      async (route) => {
        // The page still comes from the server, with its status and headers; only its text is
        // changed, so that it admits the sender script. The route matches the root path alone and
        // leaves other requests as they are.
        const response = await route.fetch();
        await route.fulfill({ response, body: admitCastSender(await response.text(), SENDER) });
      },
    );
  });

  test("a film plays there, is reported from here, and comes back to the second", async ({ page, server, signIn }) => {
    await signIn();
    await resumeFilm(page, server);
    await expect.poll(() => playhead(page)).toBeGreaterThan(120.5);
    await pressControl(page, "Cast");
    await key(page, /^Chromecast or Google TV/).click();
    await expect(remote(page).getByText("CASTING TO DEN")).toBeVisible();

    // One hand-over has to make exactly one load, so the rest of the list must be empty.
    const [load, ...others] = await page.evaluate(() => (window as unknown as { castLoads: CastLoad[] }).castLoads);
    expect(others).toEqual([]);
    expect(load).toMatchObject({ autoplay: true, media: { metadata: { title: "Dry River" } } });
    expect(load?.currentTime).toBeGreaterThanOrEqual(120);
    // The address of the image goes to another device, so it must not carry the user's key,
    // spelled "api_key" or "ApiKey".
    expect(load?.media.metadata.images[0]?.url).not.toMatch(/api_?key/i);

    await key(page, "Forward 10 seconds").click();
    await key(page, "Pause").click();
    await expect.poll(() => reports(server).at(-1)).toMatchObject({ event: "progress" });
    // Ten seconds forward from at least 120 makes 130; the bound leaves a second of slack.
    expect(reports(server).at(-1)!.sec).toBeGreaterThan(129);

    await key(page, "Switch device").click();
    await key(page, /^Play here/).click();
    await expect.poll(() => playhead(page)).toBeGreaterThan(130);
    // The upper bound shows that the ten seconds were added once: twice would end at 140 or later.
    expect(await playhead(page)).toBeLessThan(140);
  });

  test("a song goes on there, from where it was, and the next one follows", async ({ page, context, signIn }) => {
    await listenIn(context);
    await signIn();
    await playAlbum(page);
    await key(page, "Devices").click();
    await key(page, /^Chromecast or Google TV/).click();
    const loads = () => page.evaluate(() => (window as unknown as { castLoads: CastLoad[] }).castLoads);
    await expect.poll(loads).toMatchObject([{ media: { metadata: { title: "Harbour Lights" } } }]);
    expect((await heard(page)).playing).toBe(false);
    await key(page, "Next").click();
    // An array has to match in length too, while an empty object matches any entry. So this asks
    // for exactly one more load, whatever the first one holds.
    await expect.poll(loads).toMatchObject([{}, { media: { metadata: { title: "Paper Boats" } } }]);
    // For music the way to "Play here" leads over a key with the receiver's name, not over "Switch
    // device" as with a film.
    await key(page, "Den").click();
    await key(page, /^Play here/).click();
    await expect.poll(async () => (await heard(page)).playing).toBe(true);
  });

  test("a receiver that refuses leaves the film to this browser, and says why", async ({ page, signIn }) => {
    await signIn();
    // Set on the running page, so it would be lost with a full reload. From here the test moves on
    // by links within the app.
    await page.evaluate(() => Object.assign(window, { refusesCast: new Error("It's off.") }));
    await page
      .getByRole("link", { name: /Northlight/ })
      .first()
      .click();
    await key(page, "Cast Northlight").click();
    await key(page, /^Chromecast or Google TV/).click();
    await expect(page.getByTestId("cast-notice")).toHaveText("Couldn't play on Chromecast or Google TV: It's off.");
    // The refusal must not cost the user the film: it starts in this browser, though it had not
    // been playing before.
    await expect.poll(() => playhead(page)).toBeGreaterThan(0);
  });
});
