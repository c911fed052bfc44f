/*
 * Tests the path of ratings from loosely worded sources to the scores of a title. The first test
 * covers which ratings survive and in what order, the second how the survivors are written over
 * scores that are already known.
 */
import { expect, test } from "vitest";
import { title } from "../../source/testing/titles";
import { applyRatings } from "./applyRatings";
import { dedupeRatings } from "./ratingProviders";

// "film-club" is dropped as a repeat of "Film Club", and the second IMDb value loses to the first.
// TMDB vanishes altogether, since one of its values is blank and the other has no votes.
test("each provider counts once, the known ones first", () => {
  expect(
    dedupeRatings([
      { source: "Film Club", value: "4 stars" },
      { source: "Letters & Boxes", value: "3.9" },
      { source: "Metacritic", value: "81/100" },
      { source: " Internet Movie Database ", value: " 8.1/10 " },
      { source: "IMDb", value: "9.9/10" },
      { source: "film-club", value: "1 star" },
      { source: "Rotten Tomatoes (via IMDb)", value: "93%" },
      { source: "TMDB", value: " " },
      { source: "TMDB", value: "0.0/10" },
      { source: "Letterbox", value: "0" },
      { source: "", value: "7" },
      { value: "7" },
      null,
    ]),
  ).toEqual([
    { source: "Rotten Tomatoes", value: "93%" },
    { source: "IMDb", value: "8.1/10" },
    { source: "Metacritic", value: "81/100" },
    { source: "Film Club", value: "4 stars" },
    { source: "Letters & Boxes", value: "3.9" },
  ]);
});

// Each title starts with a TMDB score of 7.0, so a row shows what is replaced and what stays.
// Metacritic has no place among the scores and changes nothing.
test.each([
  [[{ source: "imdb", value: "8.1/10" }], { tmdb: "7.0", imdb: "8.1" }],
  [[{ source: "RottenTomatoes", value: "93" }], { tmdb: "7.0", rottenTomatoes: "93%" }],
  [[{ source: "Tomatometer", value: "93%" }], { tmdb: "7.0", rottenTomatoes: "93%" }],
  [[{ source: "The Movie Database", value: "7.4" }], { tmdb: "7.4" }],
  [[{ source: "Metacritic", value: "81" }], { tmdb: "7.0" }],
  [[], { tmdb: "7.0" }],
])("%j gives %j", (ratings, scores) => {
  expect(applyRatings(title("a", { scores: { tmdb: "7.0" } }), ratings).scores).toEqual(scores);
});
