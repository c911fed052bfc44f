/*
 * Checks the dates behind the airing rows: which season a day lies in, how an air time reads on
 * the device's clock, and how episodes are split into fresh, running and upcoming.
 */
import { describe, expect, test } from "vitest";
import { addDays } from "../../../../lib/days";
import { inTimeZone } from "../../../../lib/testing/inTimeZone";
import { animeEpisode, series, title } from "../../../../source/testing/titles";
import { airLabel } from "./airLabel";
import { animeSeason } from "./animeSeason";
import { splitAiring } from "./splitAiring";

// The last day of June still belongs to spring, so both ends of a season count as part of it.
test.each([
  ["2025-01-01", "Winter 2025", "2025-01-01", "2025-03-31"],
  ["2025-06-30", "Spring 2025", "2025-04-01", "2025-06-30"],
  ["2025-10-05", "Fall 2025", "2025-10-01", "2025-12-31"],
])("%s lies in %s", (day, label, start, end) => {
  expect(animeSeason(day)).toMatchObject({ label, start, end });
});

describe("air times", () => {
  // Tokyo is nine hours ahead of UTC, so Sunday 18:30 there becomes Monday 03:30, and Saturday
  // 15:00 becomes midnight on Sunday.
  inTimeZone("Asia/Tokyo");

  test.each([
    ["2025-10-05T18:30:00.0000000Z", "Mon 03:30"],
    ["2025-10-05T00:00:00.0000000Z", "Sun"], // midnight means that only the day is known
    ["2025-10-04T15:00:00.0000000Z", "Sun"], // so does the server's own
    ["2025-10-05T00:00:00", "Sun"],
    ["2025-10-05", "Sun"],
    ["soon", ""],
  ])("%s reads %s", (at, label) => {
    expect(airLabel(at)).toBe(label);
  });
});

describe("a broadcast season", () => {
  // The clock stands at noon, so the seventh day ends at noon on 27 October and not at midnight.
  const now = Date.parse("2025-10-20T12:00:00Z");
  const fall = animeSeason("2025-10-20");
  // Reduces the split to ids. The film is among the titles so that a case can show that its
  // episodes are ignored.
  const split = (episodes: ReturnType<typeof animeEpisode>[]) => {
    const shows = ["a", "b", "c"].map((id) => series(id));
    const { fresh, airing, upcoming } = splitAiring(episodes, [...shows, title("film")], now, fall);
    const ids = (titles: { id: string }[]) => titles.map(({ id }) => id);
    return { fresh: ids(fresh), airing: ids(airing), upcoming: upcoming.map(({ episode }) => episode.id) };
  };

  // Series "a" is fresh with the first episode of its second season, so a new season is enough.
  // Series "c" starts the quarter at episode 14 and is only running.
  test("tells fresh series from running ones, the latest first", () => {
    expect(
      split([
        animeEpisode("a", "2025-10-02T12:00:00Z", 1, 2),
        animeEpisode("b", "2025-10-09T12:00:00Z", 1),
        animeEpisode("b", "2025-10-16T12:00:00Z", 2),
        animeEpisode("c", "2025-10-03T12:00:00Z", 14),
      ]),
    ).toEqual({ fresh: ["b", "a"], airing: ["c"], upcoming: [] });
  });

  // The first episode aired on 30 September, one day before the fall season begins.
  test("a season whose first episode aired earlier isn't fresh", () => {
    expect(
      split([animeEpisode("a", "2025-09-30T12:00:00Z", 1), animeEpisode("a", "2025-10-07T12:00:00Z", 2)]),
    ).toMatchObject({ fresh: [], airing: ["a"] });
  });

  // A series whose only episode is still ahead already counts as airing, but not as fresh.
  test("a premiere that is still ahead is upcoming", () => {
    expect(split([animeEpisode("a", "2025-10-21T12:00:00Z")])).toEqual({
      fresh: [],
      airing: ["a"],
      upcoming: ["a-1-1"],
    });
  });

  test("upcoming ends with the seventh day", () => {
    const at = (day: number, time = "12:00:00") => `${addDays("2025-10-20", day)}T${time}Z`;
    const episodes = [
      animeEpisode("a", at(7, "12:00:01"), 5),
      animeEpisode("a", at(7), 4),
      animeEpisode("b", at(1), 3),
      animeEpisode("b", at(1), 2),
      animeEpisode("a", at(0), 1),
    ];
    // Exactly seven days ahead is still in, one second more is out, and so is an episode that airs
    // at this very moment. Two episodes at the same time go by number, though they were given the
    // other way round.
    expect(split(episodes).upcoming).toEqual(["b-1-2", "b-1-3", "a-1-4"]);
  });

  test("leaves out specials, films and unreadable times", () => {
    // Season 0, a film's id and a 99th of October, in this order.
    expect(
      split([
        animeEpisode("a", "2025-10-10T12:00:00Z", 1, 0),
        animeEpisode("film", "2025-10-10T12:00:00Z"),
        animeEpisode("b", "2025-10-99"),
      ]),
    ).toEqual({ fresh: [], airing: [], upcoming: [] });
  });
});
