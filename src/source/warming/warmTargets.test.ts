/*
 * Checks what would be warmed for a details page and for the home page. Both only compute targets
 * from the data passed in, so plain objects are enough and no scheduler is involved.
 */
import { expect, test } from "vitest";
import type { Episode } from "../contract/titles";
import { series, title } from "../testing/titles";
import { detailsWarmTarget, homeWarmTargets } from "./warmTargets";

/**
 * The cast will do, as only the id of a next episode is read.
 */
const nextEpisode = { id: "next" } as Episode;
const progress = { positionSec: 1, durationSec: 2, label: "", episodeId: "begun" };

// The order of precedence: an episode in the address wins even before the title is there, then the
// episode begun, then the next one. With both on the series, "begun" is chosen over "next".
test.each([
  ["an episode's own page", ["show", "e1", undefined], { titleId: "show", episodeId: "e1" }],
  ["a title not there yet", ["film", undefined, undefined], null],
  ["a film", ["film", undefined, title("film")], { titleId: "film" }],
  [
    "a series begun",
    ["show", undefined, series("show", { progress, nextEpisode })],
    { titleId: "show", episodeId: "begun" },
  ],
  ["a series not begun", ["show", undefined, series("show", { nextEpisode })], { titleId: "show", episodeId: "next" }],
  ["a series without episodes", ["show", undefined, series("show")], null],
] as const)("%s", (_page, [titleId, episodeId, shown], target) => {
  expect(detailsWarmTarget(titleId, episodeId, shown)).toEqual(target);
});

test("home warms its banner and the first cards", () => {
  // Four cards against a limit of three: "d" must be left out, while the banner comes first and
  // doesn't count towards the three.
  const items = ["a", "b", "c", "d"].map((titleId) => ({ titleId, progress }));
  const row = { id: "continue", title: "", kind: "continue" as const, items };
  expect(homeWarmTargets({ heroIds: [], rows: [row] }, "hero")).toEqual([
    { titleId: "hero" },
    ...["a", "b", "c"].map((titleId) => ({ titleId, episodeId: "begun" })),
  ]);
  // Without a banner id and without a first row the list is empty.
  expect(homeWarmTargets({ heroIds: [], rows: [] })).toEqual([]);
});
