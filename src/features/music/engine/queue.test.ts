import { expect, test } from "vitest";
import type { AudioQueueItem } from "../../../navigation/audio/AudioEngine";
import { type Queue, queueOf, stepFrom, withLast, withMoved, withNext, withoutEntry } from "./queue";

const items = (ids: string) => [...ids].map((id) => ({ id }) as AudioQueueItem);
const idsOf = ({ items }: Queue) => items.map(({ id }) => id).join(" ");
const currentOf = ({ items, index }: Queue) => items[index]?.id;

test("each entry has an id of its own, however often its song is there", () => {
  const queue = queueOf(items("aab"));
  expect(idsOf(queue)).toBe("a a~2 b");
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
  const changed = change(queueOf(items("abcd"), 1));
  expect(idsOf(changed)).toBe(expected);
  expect(currentOf(changed)).toBe("b");
});

test.each<[string, number, 1 | -1, Partial<Parameters<typeof stepFrom>[2]>, number | undefined]>([
  ["forward", 0, 1, {}, 1],
  ["back from the first", 0, -1, {}, 0],
  ["past the last", 2, 1, {}, undefined],
  ["past the last, repeated", 2, 1, { repeat: true }, 0],
  ["back, shuffled", 2, -1, { shuffle: true }, 1],
  ["shuffled, the lowest draw", 0, 1, { shuffle: true, random: () => 0 }, 1],
  ["shuffled, the highest draw", 2, 1, { shuffle: true, random: () => 0.99 }, 1],
  ["shuffled, a draw at the playing place", 1, 1, { shuffle: true, random: () => 0.5 }, 2],
])("a step %s", (_, index, step, options, target) => {
  expect(stepFrom(queueOf(items("abc"), index), step, { shuffle: false, repeat: false, ...options })).toBe(target);
});
