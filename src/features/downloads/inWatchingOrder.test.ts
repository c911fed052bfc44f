/*
 * Titles keep the order in which they first appear, labels sort by number (2 before 10), and an
 * item without a label passes through.
 */
import { expect, test } from "vitest";
import { inWatchingOrder } from "./inWatchingOrder";

test("a season that was asked for last comes first, from its first episode on", () => {
  const items = ["show S1 · E10", "film", "show S1 · E2"].map((name) => {
    const [titleId = "", ...label] = name.split(" ");
    return { titleId, episodeLabel: label.join(" ") || undefined };
  });
  expect(inWatchingOrder(items).map(({ episodeLabel }) => episodeLabel)).toEqual(["S1 · E2", "S1 · E10", undefined]);
});
