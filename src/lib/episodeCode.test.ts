/*
 * Runs three ways of naming an episode over one table, so that each row shows how a second number,
 * a daily show or a missing air date changes all three together.
 */
import { expect, test } from "vitest";
import { episodeCode, episodeWord, shortEpisodeCode } from "./episodeCode";

test.each([
  [{ number: 4 }, "4", "S01 · E04", "S1 E4"],
  [{ number: 4, lastNumber: 5 }, "4–5", "S01 · E04–05", "S1 E4–5"],
  [{ number: 0 }, "0", "S01 · E00", "S1 E0"],
  [{ number: 0, daily: true as const, airDate: "2026-03-05" }, "Mar 5", "S01 · MAR 5", "S1 MAR 5"],
  [{ number: 0, daily: true as const, name: "Dovetails" }, "Dovetails", "S01", "S1"],
])("%j is called %s", (numbers, word, code, short) => {
  const episode = { ...numbers, seasonNumber: 1 };
  expect([episodeWord(episode), episodeCode(episode), shortEpisodeCode(episode)]).toEqual([word, code, short]);
});
