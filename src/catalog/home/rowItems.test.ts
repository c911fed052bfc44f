/*
 * Checks what one item becomes as a card in a home row. In the "continue" row a card carries
 * progress and no caption, while in another row an episode gets a caption instead. An episode
 * points to its series and keeps its own id in the progress.
 */
import { expect, test } from "vitest";
import { episode, film, halfWatched, namedPictures } from "../testing/items";
import { toRowItem } from "./rowItems";

const picture = (id: string) => `primary of ${id}, 600`;
const progress = { positionSec: 1800, durationSec: 3600 };

test("a film that goes on shows its place", () => {
  expect(toRowItem(film("a", halfWatched), "continue", namedPictures)).toEqual({
    titleId: "a",
    progress: { ...progress, label: "MOVIE" },
  });
});

test("an episode stands under its series, with a picture of its own", () => {
  const item = episode("show", 2, 3, { ...halfWatched, Name: "The Pier" });
  const image = picture("show-s2-e3");
  expect(toRowItem(item, "continue", namedPictures)).toEqual({
    titleId: "show",
    image,
    progress: { ...progress, label: "S2 · E3", episodeId: "show-s2-e3" },
  });
  expect(toRowItem(item, "landscape", namedPictures)).toEqual({
    titleId: "show",
    image,
    caption: "S2 · E3 · THE PIER",
  });
});

// This item carries no SeriesId, so titleIdOf falls back to the item's own id.
test("an episode without a number goes by its name", () => {
  const item = film("lone", { Type: "Episode", Name: "Pilot" });
  expect(toRowItem(item, "landscape", namedPictures)).toMatchObject({ titleId: "lone", caption: "S1 · PILOT" });
});
