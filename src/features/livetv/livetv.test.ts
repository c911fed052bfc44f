import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { createSampleServer, type SampleServer } from "../../../server/createSampleServer";
import { connect } from "../../../server/testing/connect";
import { openApp } from "../../app/testing/openApp";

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
  expect(asked("Limit=2000")).toBe(1);
});

test("a favourite shows at once, and in the lineup that the device keeps for the next visit", async () => {
  const source = await openApp(server, "Ada");
  const [first] = await source.getChannels();
  await source.setChannelFavorite(first!.id, true);
  expect((await source.getChannels())[0]).toMatchObject({ id: first!.id, favorite: true });
  const kept = (await source.queryStore!.get("live:lineup")) as { channels: unknown[][] };
  expect(kept.channels[0]).toEqual([first!.id, "1", "Harbour One HD", expect.any(String), 3]);
});

test("the guide has something for now, and a guide that can't be read isn't an empty one", async () => {
  const source = await openApp(server, "Ada");
  const [one, , , , , , , , , camera] = await source.getChannels();
  const now = Date.now();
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
  const streams = [await source.getLiveStream(one!.id), await source.getLiveStream(one!.id)];
  expect(server.control.openChannels()).toEqual(["Harbour One HD", "Harbour One HD"]);
  await source.closeLiveStream(streams[0]!);
  expect(server.control.openChannels()).toEqual(["Harbour One HD"]);
  await source.closeLiveStream(streams[1]!);

  server.control.fault({ path: "/Velmoria/MediaTicket", status: 500, times: 1 });
  await expect(source.getLiveStream(one!.id)).rejects.toThrow();
  await expect(source.getLiveStream(dead!.id)).rejects.toThrow("off the air");
  await expect.poll(() => server.control.openChannels()).toEqual([]);
});

test("a programme is recorded once, whoever asked for it first, and only by those who may", async () => {
  const source = await openApp(server, "Ada");
  const [one] = await source.getChannels();
  const [shown] = await source.getGuide(Date.now(), Date.now() + HOUR, [one!.id]);
  const { id } = shown!.programs[0]!;
  await source.setRecording(id, true);
  await source.setRecording(id, true);
  expect(await source.getRecordings()).toEqual([id]);
  server.control.fault({ path: "/LiveTv/Timers", status: 500 });
  await expect(source.setRecording(id, false)).rejects.toThrow();
  server.control.clearFaults();
  expect(await source.getRecordings()).toEqual([id]);
  await source.setRecording(id, false);
  await source.setRecording(id, false);
  expect(await source.getRecordings()).toEqual([]);
});

test("an episode can be taken out of a recorded series, and put back", async () => {
  const source = await openApp(server, "Ada");
  const [, two] = await source.getChannels();
  const [shown] = await source.getGuide(Date.now(), Date.now() + HOUR, [two!.id]);
  const { id } = shown!.programs[0]!;
  const { call } = await connect(server, "Ada", "desk");
  await call("/LiveTv/SeriesTimers", { body: { ProgramId: id } });
  const isRecorded = async () => (await source.getRecordings()).includes(id);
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
