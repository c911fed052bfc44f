/*
 * Checks the order in which an item's genre and flags are weighed, and how a list of programs
 * comes down to one label, with a tie and an empty list among the cases.
 */
import { expect, test } from "vitest";
import { categoryOf, mainCategory } from "./programs";
import { program } from "./testing/channel";

// In the first three rows two marks compete and the row names the winner; the last has none and
// falls through to series.
test.each([
  [{ IsNews: true, Genres: ["Documentary"] }, "documentary"], // as servers mark them
  [{ IsSports: true, IsNews: true }, "sports"],
  [{ IsMovie: true, IsSeries: true }, "movie"],
  [{}, "series"],
])("%o counts as %s", (item, category) => expect(categoryOf(item)).toBe(category));

test("a channel is named after what it mostly shows, and of two after what comes first", () => {
  const shows = (...categories: ("movie" | "news" | "series")[]) =>
    categories.map((category, place) => program(`${place}`, place, place + 1, { category }));
  // Two series outweigh the one movie, although the movie comes first.
  expect(mainCategory(shows("movie", "series", "series"))).toBe("Series");
  expect(mainCategory(shows("movie", "news"))).toBe("Movies");
  expect(mainCategory([])).toBeUndefined();
});
