/*
 * Tests which episode a title's play button leads to, what the button says, and whether there is
 * anything to play yet. A table of shows runs through all the rules together, so that label, route
 * and episode must agree; films and the watched share have tests of their own.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { Progress, Title } from "../source/contract/titles";
import { series, title } from "../source/testing/titles";
import { episode, season } from "./testing/episodes";
import { nextEpisode, playComing, playLabel, playRoute, watchedShare } from "./titleRules";

/**
 * A minute into ten, so the share watched is 0.1.
 */
const at = (episodeId: string): Progress => ({ episodeId, positionSec: 60, durationSec: 600, label: "" });

beforeEach(() => {
  // With the clock held at 1 May 2026, the 12 June dates used below are still ahead.
  vi.useFakeTimers({ now: new Date("2026-05-01") });
  return () => vi.useRealTimers();
});

/**
 * Season 0 holds the specials. It comes first in the lists below, yet is passed over unless the
 * progress points into it.
 */
const special = season(0, [episode(0, 1)]);
const seen = { watched: true };
const later = { upcoming: true, airDate: "2026-06-12" } as const;

/**
 * Each row gives the show's fields, the id of the episode expected next, and the long and short
 * labels.
 */
const shows: [what: string, show: Partial<Title>, id: string | undefined, label: string, short: string][] = [
  ["a new show", { seasons: [special, season(1, [episode(1, 1)])] }, "s1e1", "Play S1 E1", "Play"],
  ["seen up to a point", { seasons: [season(1, [episode(1, 1, seen), episode(1, 2)])] }, "s1e2", "Play S1 E2", "Play"],
  ["all seen", { seasons: [special, season(1, [episode(1, 1, seen)])] }, "s1e1", "Play S1 E1", "Play"],
  [
    "begun",
    { seasons: [season(1, [episode(1, 1), episode(1, 2)])], progress: at("s1e2") },
    "s1e2",
    "Resume S1 E2",
    "Resume",
  ],
  [
    "with a special begun",
    { seasons: [special, season(1, [episode(1, 1)])], progress: at("s0e1") },
    "s0e1",
    "Resume S0 E1",
    "Resume",
  ],
  [
    "waiting for an episode",
    { seasons: [season(1, [episode(1, 1)])], nextEpisode: episode(2, 1, later) },
    "s2e1",
    "COMING JUN 12",
    "COMING JUN 12",
  ],
  ["known by name only", {}, undefined, "Play", "Play"],
  [
    "that has yet to begin",
    { upcoming: true, releaseDate: "2026-06-12", runtimeMin: 45 },
    undefined,
    "COMING JUN 12",
    "COMING JUN 12",
  ],
  ["of lessons without numbers", { seasons: [season(1, [episode(1, 0, { daily: true })])] }, "s1e0", "Play", "Play"],
];

test.each(shows)("a show %s", (_what, more, id, label, short) => {
  const show = series("show", more);
  expect(nextEpisode(show)?.id).toBe(id);
  expect([playLabel(show), playLabel(show, true)]).toEqual([label, short]);
  // For a show without episodes the id is undefined, which `toEqual` treats like a missing field.
  expect(playRoute(show)).toEqual({ name: "play", id: "show", episodeId: id });
  // The expected label decides this too: a show is coming exactly when its label says so.
  expect(playComing(show)).toBe(label.startsWith("COMING"));
});

test("a film resumes where there is something to resume", () => {
  const film = title("film");
  expect([playLabel(film), playLabel(film, true)]).toEqual(["Play movie", "Play"]);
  expect(playLabel({ ...film, progress: at("") })).toBe("Resume");
});

test("a film that isn't out yet can't be played, unless the server has it already", () => {
  const film = title("film", { upcoming: true, releaseDate: "2026-06-12" });
  expect([playComing(film), playLabel(film)]).toEqual([true, "COMING JUN 12"]);
  // A known running time is what tells that the server has the film, although it is still marked
  // as upcoming. The upcoming show in the table has one too and stays unplayable.
  const early = { ...film, runtimeMin: 95 };
  expect([playComing(early), playLabel(early)]).toEqual([false, "Play movie"]);
});

test("an unknown length is no progress", () => {
  // Dividing by a length of zero would give Infinity, so zero is expected instead.
  expect(watchedShare({ positionSec: 60, durationSec: 0, label: "" })).toBe(0);
  expect(watchedShare({ positionSec: 60, durationSec: 600, label: "" })).toBe(0.1);
});
