/*
 * Checks what `afterBreak` decides, each row changing only a few fields of one film.
 */
import { expect, test } from "vitest";
import { afterBreak, type Break } from "./afterBreak";

const film: Break = { sec: 600, fromSec: 0, durationSec: 6000, undecodable: true, converted: false };

test.each<[string, Partial<Break>, string]>([
  ["a film breaks off", { undecodable: false }, "again"],
  ["a film can't be decoded any further", {}, "again"],
  ["it can't be decoded where it was taken up", { fromSec: 599 }, "convert"],
  ["its connection is lost there", { fromSec: 599, undecodable: false }, "again"],
  ["not even what was converted plays there", { fromSec: 599, converted: true }, "again"],
  ["a recording ends within a picture", { sec: 5999.4 }, "ended"],
  ["a song can't be decoded, and nobody knows its length", { sec: 0, durationSec: Number.NaN }, "convert"],
])("when %s: %o is answered by %s", (_, broken, next) => {
  expect(afterBreak({ ...film, ...broken })).toBe(next);
});
