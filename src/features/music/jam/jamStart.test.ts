/*
 * Checks which track ids, index and second a Jam takes over from the audio queue. The position is
 * 42 in each case, so an expected 0 shows that the place was dropped.
 */
import { expect, test } from "vitest";
import type { AudioQueueItem } from "../../../source/audio/AudioEngine";
import { trackItem } from "../queueItems";
import { track } from "../testing/openEngine";
import { jamStart } from "./jamStart";

const song = (id: string) => trackItem(track(id), async () => id);
/**
 * The undefined trackId is what makes jamStart leave this item out; it doesn't look at kind.
 */
const chapter: AudioQueueItem = { ...song("chapter"), trackId: undefined, kind: "chapter" };

test.each([
  ["the song that plays, at its place", [song("a"), song("b")], 1, { trackIds: ["a", "b"], index: 1, sec: 42 }],
  ["that song also behind chapters", [chapter, song("a"), song("b")], 2, { trackIds: ["a", "b"], index: 1, sec: 42 }],
  ["the first song while a chapter plays", [chapter, song("a")], 0, { trackIds: ["a"], index: 0, sec: 0 }],
  ["nothing that is queued, without songs", [chapter], 0, undefined],
])("a Jam begins with %s", (_name, queue, index, start) => {
  expect(jamStart({ queue, current: queue[index] ?? null, position: 42 })).toEqual(start);
});
