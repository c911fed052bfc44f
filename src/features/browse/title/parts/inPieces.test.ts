/*
 * Runs inPieces on texts of roughly 1,200 characters with Latin sentences, Japanese sentences,
 * bare words and no break at all, then on one short text that has to come back as a single piece.
 */
import { expect, test } from "vitest";
import { inPieces } from "./inPieces";

test("a long text comes in pieces that fit a television, with nothing lost", () => {
  const long = (sentence: string) => sentence.repeat(Math.ceil(1200 / sentence.length)).trim();
  for (const [text, end] of [
    [long("The keeper counts the ships. "), /ships\.$/],
    [long("灯台守は船を数える。"), /。$/],
    [long("one word after the other "), /(one|word|after|the|other)$/],
    [long("https"), /./],
  ] as const) {
    const pieces = inPieces(text);
    expect(pieces.length).toBeLessThanOrEqual(4);
    for (const piece of pieces) expect(piece).toMatch(end);
    // A piece takes up to 500 characters before its ending is matched, so 510 leaves room for
    // that.
    expect(Math.max(...pieces.map(({ length }) => length))).toBeLessThanOrEqual(510);
    expect(pieces.join("").replace(/\s/g, "")).toBe(text.replace(/\s/g, ""));
  }
  expect(inPieces("Short.")).toEqual(["Short."]);
});
