/*
 * Checks the pure queue functions with one-letter songs, so that an expected order reads as a
 * short string. Each case builds a queue with `queueOf`, changes it, and compares the order of ids
 * or the entry at `index`. Both matter, since a change may shift places while the same entry has
 * to go on playing.
 */
import { expect, test } from "vitest";
import type { AudioQueueItem } from "../../../source/audio/AudioEngine";
import {
  type Queue,
  queueOf,
  shuffled,
  stepFrom,
  unshuffled,
  withLast,
  withMoved,
  withNext,
  withoutEntry,
} from "./queue";

/**
 * One entry per character, with nothing but an id: the cast hides the missing fields, so code
 * under test that reads others finds them undefined.
 */
const items = (ids: string) => [...ids].map((id) => ({ id }) as AudioQueueItem);
const idsOf = ({ items }: Queue) => items.map(({ id }) => id).join(" ");
const currentOf = ({ items, index }: Queue) => items[index]?.id;

test("each entry has an id of its own, however often its song is there", () => {
  const queue = queueOf(items("aab"));
  expect(idsOf(queue)).toBe("a a~2 b");
  // Both changes start from the same `queue`, which is left as it was: that is why `a~3` is free
  // again for `withLast` below.
  expect(idsOf(withNext(queue, items("ab")))).toBe("a a~3 b~2 a~2 b");
  expect(idsOf(withLast(queue, items("a")))).toBe("a a~2 b a~3");
});

test.each<[string, (queue: Queue) => Queue, string]>([
  ["removing the playing entry", (queue) => withoutEntry(queue, 1), "a b c d"],
  ["removing one before it", (queue) => withoutEntry(queue, 0), "b c d"],
  ["removing one behind it", (queue) => withoutEntry(queue, 3), "a b c"],
  ["removing what isn't there", (queue) => withoutEntry(queue, 9), "a b c d"],
  ["moving the playing entry", (queue) => withMoved(queue, 1, 3), "a b c d"],
  ["moving one to its place", (queue) => withMoved(queue, 3, 1), "a b c d"],
  ["moving one up to the next place", (queue) => withMoved(queue, 3, 2), "a b d c"],
  ["moving one that was heard behind it", (queue) => withMoved(queue, 0, 2), "b c a d"],
])("%s leaves playing what plays", (_, change, expected) => {
  // `b` plays, at index 1. Taking away `a` must lower the index to 0, or `c` would play.
  const changed = change(queueOf(items("abcd"), 1));
  expect(idsOf(changed)).toBe(expected);
  expect(currentOf(changed)).toBe("b");
});

test.each<[string, number, 1 | -1, boolean, number | undefined]>([
  ["forward", 0, 1, false, 1],
  ["back from the first", 0, -1, false, 0],
  ["past the last", 2, 1, false, undefined],
  ["past the last, repeated", 2, 1, true, 0],
])("a step %s", (_, index, step, repeats, target) => {
  expect(stepFrom(queueOf(items("abc"), index), step, repeats)).toBe(target);
});

test("a shuffled queue has each song once, behind the one that plays, and finds back to its order", () => {
  // Drawn in queue order for all but `b`: a gets 0.3, c 0.9 and d 0.1, which sorts to d a c.
  const lots = [0.3, 0.9, 0.1];
  const queue = shuffled(queueOf(items("abcd"), 1), () => lots.shift()!);
  expect([idsOf(queue), queue.index]).toEqual(["b d a c", 0]);
  // With `d` playing, x goes behind it and y to the end, giving b d x a c y; place 3 is then `a`,
  // which leaves both orders.
  const changed = withoutEntry(withLast(withNext({ ...queue, index: 1 }, items("x")), items("y")), 3);
  expect(idsOf(changed)).toBe("b d x c y");
  // Shuffling a second time keeps the order remembered first, so the random draw here doesn't
  // affect the result.
  const again = unshuffled(shuffled(changed));
  expect([idsOf(again), currentOf(again)]).toEqual(["b c d x y", "d"]);
});
