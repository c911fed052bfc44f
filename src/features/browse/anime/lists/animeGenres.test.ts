/*
 * Checks how the server's genre names are gathered under chips, and how a chip is found again by
 * its label or by one of those names.
 */
import { expect, test } from "vitest";
import { title } from "../../../../source/testing/titles";
import { buildAnimeGenres, genreChip } from "./animeGenres";

const titles = [
  title("a", { genres: ["Anime", "Action & Adventure", "Action"] }),
  title("b", { genres: ["Science Fiction", "adventure"] }),
  title("c", { genres: ["Animation", " ", "constructor"] }),
];

test("genres share a chip under their common name", () => {
  // Title "a" reaches Action by two names but counts once. Names that say nothing and blank ones
  // get no chip, and "constructor" has to be treated as plain text. Equal counts go by label.
  expect(buildAnimeGenres(titles)).toEqual([
    { label: "Adventure", count: 2, names: ["Action & Adventure", "adventure"] },
    { label: "Action", count: 1, names: ["Action", "Action & Adventure"] },
    { label: "constructor", count: 1, names: ["constructor"] },
    { label: "Sci-Fi", count: 1, names: ["Science Fiction"] },
  ]);
  expect(buildAnimeGenres(titles, 1)).toHaveLength(1);
});

test.each([
  ["sci-fi", { label: "Sci-Fi", count: 1, names: ["Science Fiction"] }],
  ["science fiction", { label: "Sci-Fi", count: 1, names: ["Science Fiction"] }],
  ["Opera", { label: "Opera", count: 0, names: ["Opera"] }],
])("the chip of %s", (genre, chip) => {
  // A genre that no title has still gets a chip, with a count of 0.
  expect(genreChip(titles, genre)).toEqual(chip);
});
