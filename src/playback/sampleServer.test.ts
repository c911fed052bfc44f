// @vitest-environment node
import { afterAll, beforeAll, expect, test } from "vitest";
import { createSampleServer, type SampleServer } from "../../server/createSampleServer";
import { connect } from "../../server/testing/connect";
import { picturesFrom } from "../catalog/mapping/pictures";
import { createJellyfinClient } from "../jellyfin/createJellyfinClient";
import { createImageUrls } from "../jellyfin/images";
import type { JellyfinMediaSource } from "../jellyfin/items";
import type { PlaybackEvent, PlaybackOptions } from "../source/contract/playback";
import type { Source } from "../source/contract/Source";
import { defaultSettings } from "../source/defaultSettings";
import { createTestContext } from "../source/testing/createTestContext";
import { title } from "../source/testing/titles";
import { createPlaybackApi } from "./createPlaybackApi";
import { createOfflineProgress } from "./reports/createOfflineProgress";
import { plainBrowser } from "./testing/openPlayback";

/**
 * One instance is shared by all tests below, so a test has to reckon with what earlier ones did to
 * it.
 */
let server: SampleServer;
beforeAll(async () => {
  server = await createSampleServer();
});
afterAll(() => server.close());

/**
 * Builds a client and a playback API of its own for the test that calls it. The films are listed
 * once, during this call, so an item that a test wants to find among them has to exist before.
 */
const signIn = async () => {
  const client = createJellyfinClient({
    serverUrl: server.url,
    appName: "Velmoria",
    appVersion: "1",
    deviceName: "Desk",
    deviceId: "desk",
  });
  const { AccessToken: token, User: user } = await client.authenticate("Ben", "ben");
  // The requests below go through this same client, so it needs the token before the films are
  // asked for.
  client.setAccessToken(token);
  const { context } = createTestContext({ client, session: { serverUrl: server.url, token, userId: user.Id } });
  // Only these three methods exist. The double cast hides that from the compiler, so playback code
  // that starts to call another method of the source fails here at run time until it is added.
  context.source = {
    getTitle: async (id) => title(id, { anime: false }),
    getSettings: async () => defaultSettings,
    getLocks: async () => ({ playback: false, subtitles: false, mediaBar: false, integrations: false }),
  } as Partial<Source> as Source;
  // The same store goes to the API and back to the test, so a test can flush what the API has put
  // aside.
  const pendingProgress = createOfflineProgress(context, { clientForOwner: async () => client });
  const api = createPlaybackApi(context, {
    settings: { loadAppPrefs: async () => ({}) },
    pendingProgress,
    completeTitle: context.source.getTitle,
    pictures: () => picturesFrom(createImageUrls({ gatesOf: context.gates }), context.session()),
    device: () => plainBrowser,
  });
  // The media sources have to be asked for by name, as the tests pick their films by container,
  // codec and number of versions.
  const { Items: films } = await client.getItems({
    userId: user.Id,
    includeItemTypes: "Movie",
    fields: "MediaSources",
  });
  return { client, userId: user.Id, api, pendingProgress, films };
};

/** Follows an address to moving pictures: the beginning of a file, or the first segment of a playlist. */
const firstBytes = async (url: string): Promise<string> => {
  // Both ends of the range count, so this asks for 1000 bytes, enough for the mark at the head of
  // a file.
  const reply = await fetch(url, { headers: { Range: "bytes=0-999" } });
  // Comparing the address along with the result makes a failure show which address of the chain
  // broke.
  expect([url, reply.ok]).toEqual([url, true]);
  // Latin-1 turns each byte into one character, so binary data can be searched as text without
  // loss.
  const text = Buffer.from(await reply.arrayBuffer()).toString("latin1");
  // A URI attribute goes first: `#EXT-X-MAP:URI="init.mp4"` leads to init.mp4, the head of the
  // segments. Without one, the first line that is neither blank nor a tag is followed, such as a
  // variant's playlist. Anything but a playlist gives false and ends the chain.
  const next = text.startsWith("#EXTM3U") && (/URI="(.+?)"/.exec(text)?.[1] ?? /^[^#\s].*$/m.exec(text)?.[0]);
  // Entries of a playlist may be relative, so they are resolved against the address of the
  // playlist that names them.
  return next ? firstBytes(new URL(next, url).href) : text;
};

const isFile =
  (container: string, codec: string) =>
  ({ Container, MediaStreams = [] }: JellyfinMediaSource) =>
    Container === container && MediaStreams.some(({ Codec }) => Codec === codec);

// The last column is the expected method. The same mp4 with h264 plays directly by default, is
// remuxed once another audio track is chosen, and is transcoded under a quality of 2.
test.each<[string, string, PlaybackOptions, string]>([
  ["mp4", "h264", {}, "direct"],
  ["mkv", "h264", {}, "remux"],
  ["mkv", "hevc", {}, "transcode"],
  ["mp4", "h264", { audioTrackId: "4" }, "remux"],
  ["mp4", "h264", { quality: "2" }, "transcode"],
])("a plain server sends %s with %s and %o as something to watch", async (container, codec, options, method) => {
  const { api, films } = await signIn();
  const film = films.find(({ MediaSources }) => MediaSources?.some(isFile(container, codec)))!;
  // The version is named in the request, so that a film with several versions plays the one that
  // fits the row.
  const versionId = film.MediaSources?.find(isFile(container, codec))?.Id;
  const playback = await api.getPlayback(film.Id, { ...options, versionId });
  expect(playback.versionId).toBe(versionId);
  expect(playback.playingAs?.method).toBe(method);
  // An MP4 file or its initialization segment starts with an "ftyp" box, so this holds for the mkv
  // rows only if the server really repackaged them.
  expect(await firstBytes(playback.url)).toContain("ftyp");
  expect(await (await fetch(playback.subtitles[0]!.url)).text()).toMatch(/^WEBVTT/);
});

// The lower of the two limits wins: 7,600,000 bits are shown as 7 Mbps, so a quality of 4 stays at
// 4, while 20 comes down to 7.
test.each([
  ["auto", "7 Mbps cap"],
  ["4", "4 Mbps cap"],
  ["20", "7 Mbps cap"],
] as const)("where an administrator limits people outside, a quality of %s plays with a %s", async (quality, cap) => {
  const { api, films } = await signIn();
  server.control.behave({ limitOutside: 7_600_000 });
  const { playingAs, url } = await api.getPlayback(films[0]!.Id, { quality });
  // The server is shared, so the limit is lifted before the checks, where a failed one would leave
  // it in place for later tests.
  server.control.behave({ limitOutside: 0 });
  expect(playingAs).toMatchObject({ method: "transcode", reasons: expect.arrayContaining([cap]) });
  // Only the first character of the cap is used: "7 Mbps cap" gives VideoBitrate=7000000. A cap of
  // two digits would need another way to get its number.
  expect(url).toContain(`VideoBitrate=${cap[0]}000000`);
});

test("what was watched is there to go on with", async () => {
  const { api, films } = await signIn();
  const [film] = films;
  const playback = await api.getPlayback(film!.Id);
  const state = { positionSec: 150, paused: false, muted: false, volume: 1 };
  // Each report is awaited before the next is sent, so the server gets them in the order of a real
  // viewing.
  for (const event of ["start", "progress", "stop"] as const) await api.reportPlayback(playback, event, state);
  expect((await api.getPlayback(film!.Id)).startSec).toBe(150);
});

test("a film that is watched while the library is scanned goes on where it was left", async () => {
  const { api, films } = await signIn();
  const { Id } = films.find(({ MediaSources = [] }) => MediaSources.length === 1)!;
  const playback = await api.getPlayback(Id);
  const tell = (event: PlaybackEvent, positionSec: number) =>
    api.reportPlayback(playback, event, { positionSec, durationSec: 1200, paused: false, muted: false, volume: 1 });
  await tell("start", 300);
  await tell("progress", 300);

  const { call, read } = await connect(server, "Ada", "office");
  await call("/Library/Refresh", { method: "POST" });
  const scan = async () => (await read("/ScheduledTasks"))[0].State;
  // The stop is held back until the task reads Idle, so it arrives after the scan and has to
  // outweigh the 300 seconds told before.
  await expect.poll(scan, { timeout: 10_000 }).toBe("Idle");

  await tell("stop", 600);
  expect((await api.getPlayback(Id)).startSec).toBe(600);
});

test("a recording plays once it is over", async () => {
  const { call, read } = await connect(server, "Ada", "recorder");
  const [programme] = (await read("/LiveTv/Programs?isAiring=true")).Items;
  // The timer is set before signing in, because the list of films is read there and has to hold
  // the recording already.
  await call("/LiveTv/Timers", { body: { ProgramId: programme.Id } });
  const { api, films } = await signIn();
  const { Id } = films.find(({ Type }) => Type === "Recording")!;
  await expect(api.getPlayback(Id)).rejects.toThrow("still being recorded");
  const [timer] = (await read("/LiveTv/Timers")).Items;
  // Deleting the timer ends the recording, after which the same id that was refused plays.
  await call(`/LiveTv/Timers/${timer.Id}`, { method: "DELETE" });
  expect((await api.getPlayback(Id)).playingAs?.method).toBe("direct");
});

test("who loses the connection goes on where the film stood, not where the server has counted on to", async () => {
  const { client, userId, api, pendingProgress, films } = await signIn();
  const { Id } = films.find(({ MediaSources = [] }) => MediaSources.length === 1)!;
  const playback = await api.getPlayback(Id);
  const place = async () => (await client.getItemUserData(userId, Id)).PlaybackPositionTicks;
  const tell = (event: PlaybackEvent, positionSec: number) =>
    api.reportPlayback(playback, event, { positionSec, durationSec: 1200, paused: false, muted: false, volume: 1 });

  server.control.behave({ silenceMs: 300 });
  await tell("start", 600);
  await tell("progress", 600);
  // Only one stop report is refused, so the later attempt by the flush can get through.
  server.control.fault({ path: "/Sessions/Playing/Stopped", status: 503, times: 1 });
  await tell("stop", 600.1);
  // Waits until the server's own count has passed the place of the stop. Otherwise the last check
  // could succeed without the flush having set anything back.
  await expect.poll(place).toBeGreaterThan(6_001_000_000);
  await pendingProgress.flush();
  // A second has 10,000,000 ticks, so the stop at 600.1 seconds is 6,001,000,000.
  expect(await place()).toBe(6_001_000_000);
});
