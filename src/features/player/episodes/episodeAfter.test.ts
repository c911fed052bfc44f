/*
 * Checks which episode comes next in a season's list, also among specials, doubled copies and ids
 * that the list doesn't hold.
 */
import { expect, test } from "vitest";
import type { Episode } from "../../../source/contract/titles";
import { episodeAfter } from "./useNextEpisode";

const episode = (id: string, number: number, more: Partial<Episode> = {}) =>
  ({ id, number, seasonNumber: 1, seasonId: "tv", ...more }) as Episode;

const special = episode("special", 1, { seasonNumber: 0, seasonId: "specials" });
/**
 * Gives hd-1, uhd-1, hd-2, uhd-2: copies of one number stand side by side and differ in seasonId.
 */
const twice = [1, 2].flatMap((number) => [
  episode(`hd-${number}`, number),
  episode(`uhd-${number}`, number, { seasonId: "tv-4k" }),
]);

// For uhd-1 the search goes on after the last copy of number 1 and meets hd-2, which is then
// swapped for uhd-2 by its seasonId.
test.each([
  ["a special within the season", [episode("1", 1), special, episode("2", 2)], special, "2"],
  ["one that a special follows", [episode("1", 1), special, episode("2", 2)], episode("1", 1), "special"],
  ["one known by another version's id", [episode("1", 1), episode("2", 2)], episode("1 in 4K", 1), "2"],
  ["one of a show that is held twice", twice, twice[0]!, "hd-2"],
  ["one of its other copy", twice, twice[1]!, "uhd-2"],
  ["one without a number", [episode("mon", 0), episode("tue", 0)], episode("mon", 0), "tue"],
  ["the last one", twice, twice[2]!, undefined],
  ["one that isn't there", [episode("1", 1)], episode("5", 5), undefined],
])("what follows %s", (_, season, current, next) => {
  expect(episodeAfter(season, current)?.id).toBe(next);
});
