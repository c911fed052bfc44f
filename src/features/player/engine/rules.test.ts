/*
 * Checks the player's small rules with plain values: where a video starts, how its speed steps and
 * reads, and what the notification says. No video element or server takes part, so each
 * expectation follows from the arguments alone.
 */
import { expect, test } from "vitest";
import type { Episode, Trailer } from "../../../source/contract/titles";
import { title } from "../../../source/testing/titles";
import { nowPlaying } from "./nowPlaying";
import { speedLabel, stepSpeed } from "./speeds";
import { type StartWishes, startPosition } from "./startPosition";

const HUNDRED_MINUTES = 6000;

// The rows go down the order in which startPosition looks: the first wish that is defined decides,
// even when it is 0. So startSec 0 keeps the ratio of 0.5 from giving 3000, and a ratio of exactly
// 0.97 already counts as seen.
test.each<[string, Partial<StartWishes>, number | undefined]>([
  ["what the screen asks for, the beginning included", { resumeAt: 0, reportedSec: 900, startSec: 800 }, 0],
  ["what this app reported", { reportedSec: 900, startSec: 800 }, 900],
  ["the beginning of what was seen to its end", { reportedSec: 5700, startSec: 800 }, 0],
  ["the beginning of what was hardly begun", { reportedSec: 60 }, 0],
  ["what the server keeps", { startSec: 800, resumeRatio: 0.5 }, 800],
  ["the beginning, where the server keeps no place", { startSec: 0, resumeRatio: 0.5 }, undefined],
  ["the saved progress", { resumeRatio: 0.5 }, 3000],
  ["no place when nearly all was seen", { resumeRatio: 0.97 }, undefined],
])("a video starts at %s", (_, wishes, sec) => {
  expect(startPosition({ resumeRatio: 0, ...wishes }, HUNDRED_MINUTES)).toBe(sec);
});

test("without a length only minutes tell whether a place counts", () => {
  // NaN is a length that isn't known yet. A ratio has nothing to multiply then, while a place in
  // seconds can still be used.
  expect(startPosition({ reportedSec: 180, resumeRatio: 0 }, Number.NaN)).toBe(180);
  expect(startPosition({ resumeRatio: 0.5 }, Number.NaN)).toBeUndefined();
});

// For 1.1 the first speed not below it is 1.25, so the steps lead to 1.5 and 1. For 3 there is
// none, and the last speed, 2, stands in.
test.each([
  [1, 1.25, 0.75],
  [2, 2, 1.75],
  [0.5, 0.75, 0.5],
  [1.1, 1.5, 1], // counts as the faster neighbour
  [3, 2, 1.75],
  [1.2500001, 1.5, 1],
])("from %f the speed steps up to %f and down to %f", (speed, up, down) => {
  expect([stepSpeed(speed, 1), stepSpeed(speed, -1)]).toEqual([up, down]);
});

test("speeds read as people write them", () => {
  expect([1, 0.5, 1.25, 2].map(speedLabel)).toEqual(["Normal", "0.5×", "1.25×", "2×"]);
});

test("the system's notification names what plays, and never gets the access token", () => {
  const show = title("Show");
  const poster = "https://media.example/art?maxWidth=400&ApiKey=secret&API_KEY=secret";
  const episode = { name: "Pilot", seasonNumber: 2, number: 5 } as Episode;
  expect(nowPlaying({ title: show, poster })).toEqual({
    title: "Show",
    imageUri: "https://media.example/art?maxWidth=400",
  });
  expect(nowPlaying({ title: show, episode, poster: "no address" })).toEqual({
    title: "Pilot",
    subtitle: "Show · S2 E5",
    imageUri: undefined,
  });
  const trailer = { name: "First look" } as Trailer;
  // The episode is passed too, to show that the trailer wins.
  expect(nowPlaying({ title: show, episode, trailer })).toMatchObject({ title: "First look", subtitle: "Show" });
});
