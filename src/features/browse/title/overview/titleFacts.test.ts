/*
 * Checks the short lines written about a title, above all that unknown facts and unknown lengths
 * leave nothing behind.
 */
import { expect, test } from "vitest";
import { series, title } from "../../../../source/testing/titles";
import { eyebrowOf, titleFacts, watchedLine } from "./titleFacts";

test("facts that nobody knows leave no gap", () => {
  // One genre more than is shown, so "War" has to be missing below.
  const genres = ["Drama", "Sci-Fi", "Mystery", "War"];
  expect(titleFacts(title("film", { year: 2021, runtimeMin: 135, genres }))).toEqual([
    "2021",
    "2H 15M",
    "DRAMA · SCI-FI · MYSTERY",
  ]);
  // Without a running time, the network takes its place.
  expect(titleFacts(series("show", { network: "Orrery" }))).toEqual(["ORRERY"]);
  // A director goes before the network when both are known.
  expect(eyebrowOf(title("film", { director: "Ida Moss", network: "Orrery" }))).toBe("MOVIE · DIR. IDA MOSS");
  expect(eyebrowOf(series("show"))).toBe("SERIES");
});

// 40 of 100 seconds is 40%; only the series adds its label.
test.each([
  [title("film", { progress: { positionSec: 40, durationSec: 100, label: "MOVIE" } }), "40% WATCHED"],
  [series("show", { progress: { positionSec: 40, durationSec: 100, label: "S1 · E3" } }), "40% WATCHED · S1 · E3"],
  [title("film", { progress: { positionSec: 40, durationSec: 0, label: "MOVIE" } }), undefined], // the length isn't known
  [title("film"), undefined],
])("%#: what has been watched", (shown, text) => {
  expect(watchedLine(shown)?.text).toBe(text);
});
