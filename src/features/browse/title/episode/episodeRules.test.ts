/*
 * Checks what the episode rules and the season lookup give when a length, an id or a matching
 * episode is missing.
 */
import { expect, test } from "vitest";
import { episode, season } from "../../../../cards/testing/episodes";
import { seasonOfEpisode } from "../../../../source/seasons";
import { episodeFacts, neighbours, stoppedAt } from "./episodeRules";

test("an episode without a known length has no progress to show", () => {
  // The test episode runs 40 minutes by default: 600 of 2400 seconds is 0.25.
  expect(stoppedAt(episode(1, 1, { progressSec: 600 }))).toBe(0.25);
  expect(stoppedAt(episode(1, 1, { progressSec: 600, runtimeMin: 0 }))).toBe(0);
  expect(episodeFacts(episode(1, 1, { runtimeMin: 0 }), { certification: "" })).toEqual([]);
});

test("an episode is found in its season by number when no id matches", () => {
  const seasons = [season(1, []), season(2, [])];
  // No season has the id "old", so season number 2 decides.
  expect(seasonOfEpisode({ seasons }, episode(2, 1, { seasonId: "old" }))?.id).toBe("s2");
  expect(neighbours([episode(1, 1), episode(1, 2)], "gone")).toEqual({});
});
