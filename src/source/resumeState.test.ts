/*
 * Checks how a position, a length and the server's marks turn into finished, resumable or neither,
 * and how thresholds are bounded before they decide. The table builds its items in minutes with
 * `watched` and folds two flags into one word, while the later tests look at single fields.
 */
import { describe, expect, test } from "vitest";
import { TICKS_PER_MINUTE } from "../lib/ticks";
import { getResumeState, normalizeResumeThresholds, type Watchable } from "./resumeState";

/**
 * Without `of` the length stays undefined, which makes an item of unknown length.
 */
const watched = (minutes: number, of?: number, userData: Watchable["UserData"] = {}): Watchable => ({
  RunTimeTicks: of && of * TICKS_PER_MINUTE,
  UserData: { PlaybackPositionTicks: minutes * TICKS_PER_MINUTE, ...userData },
});

// Both cartoons have under 3 minutes or just 3 left, but 4 of 7 is 57 percent and 6 of 7 is 86:
// the last minutes count from 80 percent on.
test.each([
  ["a film barely begun", watched(1, 100), "neither"],
  ["a film past 2 minutes", watched(3, 100), "resumable"],
  ["a film past 90 percent", watched(91, 100), "finished"],
  ["a short episode past 5 percent", watched(100 / 60, 30), "resumable"],
  ["an episode with 3 minutes left", watched(22, 25), "finished"],
  ["an item without length, from 2 minutes on", watched(2), "resumable"],
  ["an item without length, before 2 minutes", watched(1.99), "neither"],
  ["a cartoon of 7 minutes with 3 left", watched(4, 7), "resumable"],
  ["a cartoon of 7 minutes with 1 left", watched(6, 7), "finished"],
  ["an item marked played", watched(0, 100, { Played: true }), "finished"],
  ["an item marked played the other way", watched(0, 100, { IsPlayed: true }), "finished"],
  ["an item marked unplayed, whatever the other mark", watched(0, 100, { Played: false, IsPlayed: true }), "neither"],
  ["an item marked played that is watched again", watched(40, 100, { Played: true }), "resumable"],
  ["the server's own share, when it is larger", watched(0.5, 60, { PlayedPercentage: 10 }), "resumable"],
  ["nothing known", {}, "neither"],
])("%s", (_, item, expected) => {
  const { isFinished, isResumable } = getResumeState(item);
  expect(isFinished ? "finished" : isResumable ? "resumable" : "neither").toBe(expected);
});

test("a position beyond the end leaves nothing", () => {
  expect(getResumeState(watched(120, 100))).toMatchObject({ progressPercent: 100, remainingTicks: 0 });
});

describe("thresholds", () => {
  test("stay within their ranges and fall back to the defaults", () => {
    // 20 is raised to 50 and the text "45" is read as a number and lowered to 30; "many" and null
    // are no numbers, so their defaults stay.
    expect(
      normalizeResumeThresholds({
        finishWatchedPercent: 20,
        resumeMinWatchedMinutes: "45",
        resumeMinWatchedPercent: "many",
        finishRemainingMinutes: null,
      }),
    ).toEqual({
      finishWatchedPercent: 50,
      resumeMinWatchedMinutes: 30,
      resumeMinWatchedPercent: 5,
      finishRemainingMinutes: 3,
    });
  });

  test("decide", () => {
    const strict = { ...normalizeResumeThresholds(), resumeMinWatchedMinutes: 10, resumeMinWatchedPercent: 50 };
    // 9 minutes of 100 miss both limits. 10 minutes are enough although 10 percent is below 50,
    // since either limit will do.
    expect(getResumeState(watched(9, 100), strict).isResumable).toBe(false);
    expect(getResumeState(watched(10, 100), strict).isResumable).toBe(true);
  });
});
