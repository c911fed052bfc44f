import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { JellyfinClient } from "../../../jellyfin/createJellyfinClient";
import type { JellyfinItem } from "../../../jellyfin/items";
import { createTestContext } from "../../../source/testing/createTestContext";
import { deferred } from "../../../source/testing/deferred";
import { createChannelLoader } from "./createChannelLoader";
import { KEPT_LINEUP_KEY } from "./keptLineup";
import { createChannelMapper } from "./mapChannel";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const items = (count: number): JellyfinItem[] =>
  Array.from({ length: count }, (_, place) => ({ Id: `c${place}`, Name: `Channel ${place}`, Number: `${place + 1}` }));

const open = (client: Partial<JellyfinClient>) => {
  const test = createTestContext({ client });
  const loader = createChannelLoader(
    test.context,
    createChannelMapper(() => ({ primary: () => "", backdrop: () => null, thumb: () => null, logo: () => null })),
  );
  return { ...test, loader };
};

const pages = (all: readonly JellyfinItem[], counted = true) =>
  vi.fn<JellyfinClient["getLiveTvChannels"]>(async (_userId, { startIndex = 0, limit = 0 } = {}) => ({
    Items: all.slice(startIndex, startIndex + limit),
    ...(counted && { TotalRecordCount: all.length }),
  }));

test("what is on now may come late: it is announced, marked from then on, and kept", async () => {
  const onNow = deferred<{ Items: JellyfinItem[] }>();
  const { loader, context, emitted } = open({
    getLiveTvChannels: pages(items(2)),
    getLiveTvPrograms: () => onNow.promise,
  });
  const early = loader.getChannels();
  await vi.advanceTimersByTimeAsync(3000);
  expect((await early).some(({ airing }) => airing)).toBe(false);
  expect(await context.queryStore.get(KEPT_LINEUP_KEY)).toBeUndefined();

  onNow.resolve({ Items: [{ Id: "p", ChannelId: "c1" }] });
  await vi.advanceTimersByTimeAsync(0);
  expect(emitted).toEqual([["live:channels"]]);
  expect((await loader.getChannels()).map(({ airing }) => airing)).toEqual([false, true]);
  expect(await context.queryStore.get(KEPT_LINEUP_KEY)).toMatchObject({ v: 1 });
});

test("a lineup from an earlier visit comes without asking the server, and not for somebody else", async () => {
  const getLiveTvChannels = pages(items(3));
  const { loader, context, switchUser } = open({ getLiveTvChannels, getLiveTvPrograms: async () => ({ Items: [] }) });
  context.queryStore.put(KEPT_LINEUP_KEY, { v: 1, channels: [["old", "7", "Old", "", 3], "damaged"] });
  const start = await loader.getLiveStart();
  expect(start).toMatchObject({ total: 1, kept: true, channels: [{ id: "old", favorite: true, airing: true }] });
  expect(getLiveTvChannels).not.toHaveBeenCalled();

  const asked = loader.getLiveStart();
  switchUser("ben");
  expect(await asked).toMatchObject({ total: 3, kept: false });
});

test("channels that came with a service on another device are there at the next look", async () => {
  const all = items(3);
  const getLiveTvChannels = pages(all);
  const { loader } = open({ getLiveTvChannels, getLiveTvPrograms: async () => ({ Items: [] }) });
  expect(await loader.getChannels()).toHaveLength(3);
  all.push(...items(5).slice(3));
  expect(await loader.getChannels()).toHaveLength(5);
  await loader.getChannels();
  expect(getLiveTvChannels.mock.calls.filter(([, options]) => options?.limit !== 1)).toHaveLength(2);
});

test.each([
  ["a server that counts", true, 4500, 3, 4500],
  ["a server that doesn't", false, 4500, 3, 4500],
  ["a server with more than anybody looks through", true, 101_000, 50, 100_000],
])("%s is read in pages", async (_name, counted, channels, reads, found) => {
  const getLiveTvChannels = pages(items(channels), counted);
  const { loader } = open({ getLiveTvChannels, getLiveTvPrograms: async () => ({ Items: [] }) });
  const both = await Promise.all([loader.getChannels(), loader.getChannels()]);
  expect(both.map(({ length }) => length)).toEqual([found, found]);
  expect(getLiveTvChannels).toHaveBeenCalledTimes(reads);
});
