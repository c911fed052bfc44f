/*
 * Runs the live TV operations of a source against a sample server: channels, favourites, guide,
 * streams and recordings. Most tests sign in with `openApp`, act through the source, and then
 * compare its answers with the server's record of open channels or requests. Faults set on the
 * server delay, fail or replace single answers. The tests of bitrates and playlists need no server
 * and build `createLiveStreams` on a stubbed client.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { createSampleServer, type SampleServer } from "../../../server/createSampleServer";
import { connect } from "../../../server/testing/connect";
import { openApp } from "../../app/testing/openApp";
import { testClient } from "../../jellyfin/testing/testClient";
import { wait } from "../../lib/wait";
import type { PlayingDevice } from "../../platform/media/types";
import { plainBrowser } from "../../playback/testing/openPlayback";
import type { Source } from "../../source/contract/Source";
import { defaultSettings } from "../../source/defaultSettings";
import { useQualityStore } from "../../source/playbackRules/instances";
import { createTestContext } from "../../source/testing/createTestContext";
import { createLiveStreams } from "./createLiveStreams";

/**
 * One server serves the whole run, so each test depends on the reset before it; faults and device
 * storage would otherwise reach the next one.
 */
let server: SampleServer;
beforeAll(async () => {
  server = await createSampleServer();
});
afterAll(() => server.close());
beforeEach(() => {
  localStorage.clear();
  server.control.reset({});
});
afterEach(() => void vi.useRealTimers());

const names = (channels: readonly { name: string }[]) => channels.map(({ name }) => name);
/**
 * Counts the requests whose URL contains the given text, so an id or a piece of the query string
 * will do as well as a path.
 */
const asked = (part: string) => server.requests().filter(({ url }) => url.includes(part)).length;
const HOUR = 3_600_000;

test("channels come by what they are, by what they will show and by their names", async () => {
  const source = await openApp(server, "Ada");
  const all = await source.getChannels();
  expect(all).toHaveLength(15);
  expect(all.filter(({ favorite }) => favorite).map(({ name }) => name)).toEqual(["Lighthouse Cinema", "Field Notes"]);
  expect(all.find(({ name }) => name === "Quay Camera")).toMatchObject({ airing: false, number: "10" });

  const news = names(await source.getChannels("News"));
  expect(news).toContain("Storm Watch");
  expect(news).not.toContain("Field Notes"); // documentaries, which the server takes for news
  expect(names(await source.getChannels("Sports"))).toEqual(["Terrace Sports HD"]);
  expect(await source.getChannels("Weather")).toEqual([]);
  // Four reads, one of everything and three by category, share a single request for the lineup.
  expect(asked("Limit=2000")).toBe(1);
});

test("a favourite shows at once, and in the lineup that the device keeps for the next visit", async () => {
  const source = await openApp(server, "Ada");
  const [first] = await source.getChannels();
  await source.setChannelFavorite(first!.id, true);
  expect((await source.getChannels())[0]).toMatchObject({ id: first!.id, favorite: true });
  const kept = (await source.queryStore!.get("live:lineup")) as { channels: unknown[][] };
  // A kept channel is an array, so the order of its entries is part of what is checked here.
  expect(kept.channels[0]).toEqual([first!.id, "1", "Harbour One HD", expect.any(String), 3]);
});

test("the guide has something for now, and a guide that can't be read isn't an empty one", async () => {
  const source = await openApp(server, "Ada");
  // The gaps skip eight channels to reach the tenth, Quay Camera, which has no programmes.
  const [one, , , , , , , , , camera] = await source.getChannels();
  const now = Date.now();
  // The ids are asked for against the order of the lineup, and the answer has to follow the ids.
  const guide = await source.getGuide(now - HOUR, now + HOUR, [camera!.id, one!.id]);
  expect(names(guide)).toEqual(["Quay Camera", "Harbour One HD"]);
  expect(guide[0]!.programs).toEqual([]);
  expect(guide[1]!.programs.some(({ start, end }) => start <= now && now < end)).toBe(true);

  server.control.fault({ path: "/LiveTv/Programs", status: 500 });
  await expect(source.getGuide(now, now + HOUR, [one!.id])).rejects.toThrow("500");
});

test("a channel is closed once for each time that it was opened, also when it can't be played", async () => {
  const source = await openApp(server, "Ada");
  const channels = await source.getChannels();
  const [one, dead] = [channels[0], channels.find(({ name }) => name === "Old Pier")];
  // The same channel is opened twice on purpose: the server lists it twice, and closing one stream
  // must leave the other open.
  const streams = [await source.getLiveStream(one!.id), await source.getLiveStream(one!.id)];
  expect(server.control.openChannels()).toEqual(["Harbour One HD", "Harbour One HD"]);
  await source.closeLiveStream(streams[0]!);
  expect(server.control.openChannels()).toEqual(["Harbour One HD"]);
  await source.closeLiveStream(streams[1]!);

  // The fault is used up by the first attempt, so the channel is opened but gets no ticket. The
  // second attempt then fails for its own reason, being off the air.
  server.control.fault({ path: "/Velmoria/MediaTicket", status: 500, times: 1 });
  await expect(source.getLiveStream(one!.id)).rejects.toThrow();
  await expect(source.getLiveStream(dead!.id)).rejects.toThrow("off the air");
  // This polls because the closing may still be under way when the caller has already been
  // refused.
  await expect.poll(() => server.control.openChannels()).toEqual([]);
});

test("a channel that was still being opened as its page was left is closed, too", async () => {
  const source = await openApp(server, "Ada");
  const [one] = await source.getChannels();
  const { liveStreamId } = await source.getLiveStream(one!.id);
  server.control.fault({ path: "/Items/*/PlaybackInfo", delayMs: 300 });
  // The expectation is attached before the waiting starts, so that the rejection has a handler
  // whenever it comes.
  const opening = expect(source.getLiveStream(one!.id)).rejects.toThrow("left");
  await wait(450); // it has answered how the channel is opened, and is opening it
  dispatchEvent(new Event("pagehide"));
  await opening;
  expect(asked(`/LiveStreams/Close?liveStreamId=${liveStreamId}`)).toBe(1);
});

test("of channels that somebody flicks through, only the last is opened, once its tuner is free", async () => {
  const source = await openApp(server, "Ada");
  const [one, two, three] = await source.getChannels();
  server.control.fault({ path: "/Items/*/PlaybackInfo", delayMs: 100 });
  // Both are started without waiting, and the third follows at once. Each has its expectation from
  // the beginning, since either may be refused while the third is still being awaited.
  const passed = [one, two].map((channel) => expect(source.getLiveStream(channel!.id)).rejects.toThrow("left"));
  const last = await source.getLiveStream(three!.id);
  await Promise.all(passed);
  // The second channel was passed before its turn came, so the server was never even asked how to
  // play it.
  expect(asked(`${two!.id}/PlaybackInfo`)).toBe(0);
  expect(server.control.openChannels()).toEqual([three!.name]);

  server.control.fault({ path: "/Videos/ActiveEncodings", delayMs: 20_000 });
  // Closing takes 300 ms, and the answer about playback only 100 ms. An opening that didn't wait
  // for the closing would get there first and leave two channels in the list below.
  server.control.fault({ path: "/LiveStreams/Close", delayMs: 300 });
  void source.closeLiveStream(last);
  await source.getLiveStream(one!.id);
  expect(server.control.openChannels()).toEqual([one!.name]);
});

test("a channel comes in the quality that somebody chose, whatever the server knows of its own", async () => {
  const source = await openApp(server, "Ada");
  const [one] = await source.getChannels();
  // Each call opens the channel anew and turns the query of its address into an object, so a
  // changed setting shows in the next call.
  const queryOf = async () => Object.fromEntries(new URL((await source.getLiveStream(one!.id)).url).searchParams);
  expect(await queryOf()).not.toHaveProperty("VideoBitrate");
  // Quality "2" becomes a bitrate of 2000000, and copying the picture is ruled out, as a copied
  // one would keep its own bitrate.
  useQualityStore.setState({ quality: "2" });
  expect(await queryOf()).toMatchObject({ VideoBitrate: "2000000", AllowVideoStreamCopy: "false" });
  // The store is shared beyond this test, so the choice is taken back. It also leaves `convert` as
  // the one reason for the conversion checked next.
  useQualityStore.setState({ quality: undefined });
  const { url } = await source.getLiveStream(one!.id, { convert: true });
  expect(new URL(url).searchParams.get("AllowVideoStreamCopy")).toBe("false");
});

// Each row has a picture codec, the device that plays it, and whether the address should have a
// `VideoBitrate`.
test.each<[string, object, PlayingDevice, boolean]>([
  ["MPEG-2 for Android", { Codec: "mpeg2video" }, { kind: "native" }, true],
  ["H.264 for Android", { Codec: "h264" }, { kind: "native" }, false],
  ["HEVC for a browser", { Codec: "hevc" }, plainBrowser, true],
  ["H.264 with foreign sound for a browser", { Codec: "h264" }, plainBrowser, false],
])("a channel in %s has its bitrate named only if its picture is converted", async (_, video, device, isNamed) => {
  // The sound is AC-3 in each row, so a difference in the result can only come from the picture or
  // the device. In the last row the sound is foreign to the browser, and still no bitrate is
  // named.
  const MediaStreams = [
    { Type: "Video", ...video },
    { Type: "Audio", Codec: "ac3" },
  ];
  const { client } = testClient(() => ({ MediaSources: [{ Id: "s", MediaStreams }], PlaySessionId: "p" }));
  const { context } = createTestContext({ client });
  // Only settings and locks are stubbed; a stream that needs more of the source would fail here.
  context.source = { getSettings: async () => defaultSettings, getLocks: async () => ({}) } as unknown as Source;
  const { url } = await createLiveStreams(context, () => device).getLiveStream("one");
  expect(new URL(url).searchParams.has("VideoBitrate")).toBe(isNamed);
});

// A known width of 1280 leads to `master.m3u8`. Without any size the address ends in `live.m3u8`.
test.each([
  ["named by its codecs", { Width: 1280 }, "master.m3u8"],
  ["listed by its parts alone where the server couldn't measure it", {}, "live.m3u8"],
])("a channel's picture is %s", async (_, size, list) => {
  const MediaStreams = [{ Type: "Video", Codec: "h264", ...size }];
  const { client } = testClient(() => ({ MediaSources: [{ Id: "s", MediaStreams }], PlaySessionId: "p" }));
  const { context } = createTestContext({ client });
  context.source = { getSettings: async () => defaultSettings, getLocks: async () => ({}) } as unknown as Source;
  const { url } = await createLiveStreams(context, () => plainBrowser).getLiveStream("one");
  expect(new URL(url).pathname).toBe(`/videos/one/${list}`);
});

test("a programme is recorded once, whoever asked for it first, and only by those who may", async () => {
  const source = await openApp(server, "Ada");
  const [one] = await source.getChannels();
  const [shown] = await source.getGuide(Date.now(), Date.now() + HOUR, [one!.id]);
  const { id } = shown!.programs[0]!;
  await source.setRecording(id, true);
  // Asking again must not add a second timer, and further down, taking it back twice must not
  // fail.
  await source.setRecording(id, true);
  expect(await source.getRecordings()).toEqual([{ programId: id }]);
  server.control.fault({ path: "/LiveTv/Timers", status: 500 });
  // A failed change must leave the recording listed, which is read again once the fault is gone.
  await expect(source.setRecording(id, false)).rejects.toThrow();
  server.control.clearFaults();
  expect(await source.getRecordings()).toEqual([{ programId: id }]);
  await source.setRecording(id, false);
  await source.setRecording(id, false);
  expect(await source.getRecordings()).toEqual([]);
});

test("a recording that has begun without a free tuner is known to wait", async () => {
  const source = await openApp(server, "Ada");
  const began = "2027-01-02T13:45:00.0000000Z";
  // The timer has a start of its own beside that of its programme, and the difference between the
  // two is what the test is about.
  const timer = (ProgramId: string, Status: string, StartDate: string) => ({
    ...{ Id: ProgramId, ProgramId, Status, StartDate },
    ProgramInfo: { StartDate: began },
  });
  // Only "waits" is both "New" and later than its programme, 14:58:28 against 13:45. "comes" is
  // "New" as well, but starts with its programme, so it doesn't count as waiting.
  const Items = [
    timer("runs", "InProgress", began),
    timer("waits", "New", "2027-01-02T14:58:28.681332Z"),
    timer("comes", "New", began),
  ];
  // A fault with status 200 stands in for the real answer, which gives the test full control over
  // the timers.
  server.control.fault({ path: "/LiveTv/Timers", status: 200, body: JSON.stringify({ Items }) });
  expect(await source.getRecordings()).toEqual([
    { programId: "runs" },
    { programId: "waits", waits: true },
    { programId: "comes" },
  ]);
});

test("an episode can be taken out of a recorded series, and put back", async () => {
  const source = await openApp(server, "Ada");
  const [, two] = await source.getChannels();
  const [shown] = await source.getGuide(Date.now(), Date.now() + HOUR, [two!.id]);
  const { id } = shown!.programs[0]!;
  const { call } = await connect(server, "Ada", "desk");
  // The series is set up by a direct call to the server, so the source meets a recording that it
  // didn't make itself.
  await call("/LiveTv/SeriesTimers", { body: { ProgramId: id } });
  // Reads the recordings afresh each time, so that every step is judged by what the source reports
  // after it.
  const isRecorded = async () => (await source.getRecordings()).some(({ programId }) => programId === id);
  expect(await isRecorded()).toBe(true);
  await source.setRecording(id, false);
  expect(await isRecorded()).toBe(false);
  await source.setRecording(id, true);
  expect(await isRecorded()).toBe(true);
});

test.each([
  ["Ada", true], // by being an administrator alone
  ["Ben", false],
  ["Cleo", true],
])("whether %s may record", async (name, may) => {
  const source = await openApp(server, name);
  expect(await source.canRecord()).toBe(may);
});
