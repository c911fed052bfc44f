/*
 * Feeds lists of visited entries through `follow`, one step at a time, and checks which entry
 * `backgroundOf` then finds to draw. Each case gives its steps as route and depth, then the route
 * and depth expected.
 */
import { expect, test } from "vitest";
import type { Route } from "../routes/Route";
import { backgroundOf, follow, type Trail } from "./trail";

const home: Route = { name: "home" };
const movies: Route = { name: "library", kind: "movie" };
const quick: Route = { name: "quick", id: "1" };
const play: Route = { name: "play", id: "1" };
const page: Route = { name: "title", id: "1" };

test.each<[string, [Route, number][], Route, number]>([
  [
    "the route itself",
    [
      [home, 0],
      [movies, 1],
    ],
    movies,
    1,
  ],
  [
    "what quick details opened over",
    [
      [home, 0],
      [movies, 1],
      [quick, 2],
    ],
    movies,
    1,
  ],
  [
    "the same after a film was played from there",
    [
      [movies, 1],
      [quick, 2],
      [play, 3],
      [quick, 2],
    ],
    movies,
    1,
  ],
  [
    "the page that took the place of quick details",
    [
      [home, 0],
      [quick, 1],
      [page, 1],
    ],
    page,
    1,
  ],
  ["home where the app opened on quick details", [[quick, 0]], home, 0],
])("behind everything stands %s", (_name, steps, route, depth) => {
  // Each step drops what lies at its own depth or deeper. Going back from play at 3 to quick at 2
  // leaves movies at 1 below the new quick, so movies is found.
  const trail = steps.reduce<Trail>((before, [route, depth]) => follow(before, { route, depth }), []);
  expect(backgroundOf(trail)).toEqual({ route, depth });
});
