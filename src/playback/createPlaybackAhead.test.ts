/*
 * These tests count how often the wrapped request runs, to tell a playback that was served from
 * the one prepared ahead from one that was asked for anew. The clock is faked, so that the time
 * for which a prepared playback is kept can pass at once.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Playback, PlaybackOptions } from "../source/contract/playback";
import { createTestContext } from "../source/testing/createTestContext";
import { createPlaybackAhead } from "./createPlaybackAhead";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const wanted: PlaybackOptions = { episodeId: "e1", versionId: "hd", quality: "4" };

/**
 * The second call finds the key of the first and returns early, so both together make a single
 * request.
 */
const prepare = () => {
  const { context, switchUser } = createTestContext();
  const ask = vi.fn(async () => ({ url: "" }) as Playback);
  const { getPlayback, preparePlayback } = createPlaybackAhead(context, ask);
  void preparePlayback("show", wanted);
  void preparePlayback("show", wanted);
  return { ask, getPlayback, context, switchUser };
};

test("what is asked for ahead is there for the next who plays it, and for nobody after that", async () => {
  const { ask, getPlayback } = prepare();
  // Options that are spelled out as undefined give the same key as options left out, so this still
  // takes the prepared one.
  await getPlayback("show", { ...wanted, trailerId: undefined, refused: undefined });
  expect(ask).toHaveBeenCalledTimes(1);
  await getPlayback("show", wanted);
  expect(ask).toHaveBeenCalledTimes(2);
});

test.each<[string, PlaybackOptions, (made: ReturnType<typeof prepare>) => void]>([
  ["another quality", { ...wanted, quality: "6" }, () => {}],
  ["another version", { ...wanted, versionId: "sd" }, () => {}],
  ["another episode", { ...wanted, episodeId: "e2" }, () => {}],
  ["a file that was refused", { ...wanted, refused: "file" }, () => {}],
  ["another user", wanted, ({ switchUser }) => switchUser("ben")],
  ["a place that has changed", wanted, ({ context }) => context.notePlaceChanged("show")],
  ["a press that comes late", wanted, () => vi.advanceTimersByTime(3000)],
])("it doesn't serve %s", async (_, options, change) => {
  const made = prepare();
  // Lets the prepared request settle before anything changes. The cases then deal with a finished
  // playback and not with one under way.
  await vi.advanceTimersByTimeAsync(0);
  change(made);
  await made.getPlayback("show", options);
  // One request was made ahead and a second for the playback itself.
  expect(made.ask).toHaveBeenCalledTimes(2);
});

test.each([
  ["before somebody plays it", true],
  ["while somebody waits for it", false],
])("one that fails %s is asked for again", async (_, isOver) => {
  const { context } = createTestContext();
  const ask = vi.fn(async () => ({ url: "" }) as Playback).mockRejectedValueOnce(new Error("offline"));
  const { getPlayback, preparePlayback } = createPlaybackAhead(context, ask);
  // The expectation is attached before anything is awaited, so that the rejection is handled
  // whenever it comes.
  const prepared = expect(preparePlayback("film")).rejects.toThrow("offline");
  if (isOver) await prepared;
  await expect(getPlayback("film")).resolves.toHaveProperty("url");
  await prepared;
});
