/*
 * Tests the mock Jam under fake timers, so guests arrive and songs advance when a test moves the
 * clock. `openJam` wraps the operations with two readers, `songs` and `current`, that look at the
 * Jam afresh on each call. The playlist lookup always answers a, b and c, which gives a joined Jam
 * its queue.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { openFrame } from "../testing/openFrame";
import { createMockJam } from "./createMockJam";

beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

/**
 * Guests come by themselves just when this is true; the other tests leave it off so that the queue
 * changes through their own calls alone.
 */
const openJam = (simulateDownloads = false) => {
  const { frame, dispose } = openFrame({ simulateDownloads });
  const jam = createMockJam(frame, () => ["a", "b", "c"]);
  return {
    ...jam,
    dispose,
    songs: () => jam.getJam()?.queue.map(({ trackId }) => trackId),
    current: () => jam.getJam()?.queue[jam.getJam()!.index]?.trackId,
  };
};

test("guests come to a Jam and add a song behind the playing one", async () => {
  const jam = openJam(true);
  await jam.startJam(["a", "b"], 0, 0);
  // The last guest timer fires at 7000 ms. Its song goes in at index 0 + 1, which moves "b" to the
  // third place.
  vi.advanceTimersByTime(7000);
  expect(jam.getJam()?.members.map(({ isMe }) => isMe)).toEqual([true, false, false]);
  expect(jam.songs()).toEqual(["a", "driftway-t7", "b"]);
  expect(jam.current()).toBe("a");
});

test.each(["leaveJam", "dispose"] as const)("after %s, nobody comes any more", async (end) => {
  const jam = openJam(true);
  await jam.startJam(["a"], 0, 0);
  await jam[end]();
  // After `leaveJam` there is no Jam and this is undefined; after `dispose` the Jam remains with
  // one member. Comparing before and after fits both.
  const members = jam.getJam()?.members.length;
  vi.advanceTimersByTime(10_000);
  expect(jam.getJam()?.members.length).toBe(members);
});

test.each(["4821", "jam-4821", " JAM-4821 "])("“%s” leads to a Jam", async (typed) => {
  const jam = openJam();
  expect(await jam.joinJam(typed)).toMatchObject({ code: "JAM-4821", index: 1, positionSec: 12 });
  expect(jam.getJam()?.members.find(({ isMe }) => isMe)?.isHost).toBe(false);
});

test("other codes lead nowhere", async () => {
  await expect(openJam().joinJam("482")).rejects.toThrow("That Jam code doesn't exist.");
});

test("a pause holds the song where it was, and another song begins at its start", async () => {
  const jam = openJam();
  await jam.startJam(["a", "b"], 0, 20);
  vi.advanceTimersByTime(10_000);
  await jam.jamPlayback({ playing: false });
  // Started at 20 seconds and played for 10, so the pause must hold 30.
  expect(jam.getJam()).toMatchObject({ playing: false, positionSec: 30 });
  await jam.jamPlayback({ index: 1 });
  expect(jam.getJam()).toMatchObject({ index: 1, positionSec: 0 });
});

test("however often a song's end is told, the Jam goes on by one", async () => {
  const jam = openJam();
  const { queue } = await jam.startJam(["a", "b", "c"], 0, 0);
  await jam.jamPlayback({ ended: queue[0]!.entryId });
  // By now the index is 1, so the first entry is no longer the current one and this report is
  // ignored. Otherwise "c" would play.
  await jam.jamPlayback({ ended: queue[0]!.entryId });
  expect(jam.current()).toBe("b");
});

test("the playing song stays, whatever is removed or added around it", async () => {
  const jam = openJam();
  const { queue } = await jam.startJam(["a", "b", "c"], 1, 0);
  // This entry is playing, so its removal does nothing. Removing "a" then shifts the index from 1
  // to 0, "d" goes in behind "b", and "e" goes to the end.
  await jam.jamRemove(queue[1]!.entryId);
  await jam.jamRemove(queue[0]!.entryId);
  await jam.jamAdd(["d"], true);
  await jam.jamAdd(["e"]);
  expect([jam.current(), jam.songs()]).toEqual(["b", ["b", "d", "c", "e"]]);
});

test("an empty Jam begins with the first songs that come", async () => {
  const jam = openJam();
  await jam.startJam([], 0, 0);
  // A minute passes with nothing to play, so `updatedAt` below shows that the clock starts with
  // the song.
  vi.advanceTimersByTime(60_000);
  await jam.jamAdd(["a"], true);
  expect(jam.getJam()).toMatchObject({ positionSec: 0, updatedAt: Date.now() });
  expect(jam.current()).toBe("a");
});
