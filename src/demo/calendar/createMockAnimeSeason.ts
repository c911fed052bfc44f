/*
 * Invents the broadcast dates of three anime series around today, so that the demo has something
 * on whenever it is opened. A request works out the season's first day, lays out the weekly days
 * of each series, and turns them into episodes with ids and pictures borrowed from the demo's
 * titles. The result is then cut to the days asked for and sorted with the newest first. Days are
 * handled as year-month-day text, whose alphabetical order is also the order of time.
 */
import { animeSeason } from "../../features/browse/anime/lists/animeSeason";
import { addDays, localDay } from "../../lib/days";
import type { AnimeEpisode, LibraryOperations } from "../../source/contract/library";
import type { DemoFrame } from "../frame/DemoFrame";

const WEEK = 7;
const EPISODES_A_SEASON = 12;

const earlier = (a: string, b: string) => (a < b ? a : b);

/** Every week's day from the first one to the last. */
const weekly = (first: string, last: string) => {
  const days: string[] = [];
  // The last day is included when the steps land on it, and a first day after the last gives an
  // empty list.
  for (let day = first; day <= last; day = addDays(day, WEEK)) days.push(day);
  return days;
};

/** What is broadcast this season: two series from its beginning, and one that is about to end. */
export const createMockAnimeSeason = ({ respond, title }: DemoFrame): Pick<LibraryOperations, "getAnimeEpisodes"> => {
  const episode = (
    seriesId: string,
    seasonNumber: number,
    number: number,
    day: string,
    time = "00:00",
  ): AnimeEpisode => {
    const series = title(seriesId);
    const episodes = series.seasons[0]?.episodes ?? [];
    // Numbers beyond the episodes at hand start over: with six of them, number 7 borrows the
    // first. The `Math.max` avoids a remainder by zero; a series without episodes then finds
    // nothing, and gets a made-up id and the thumbnail of the series.
    const known = episodes[(number - 1) % Math.max(episodes.length, 1)];
    return {
      id: known?.id ?? `${seriesId}-s${seasonNumber}e${number}`,
      seriesId,
      seasonNumber,
      number,
      name: `Episode ${number}`,
      at: `${day}T${time}:00.0000000Z`,
      image: known?.still ?? series.thumb,
    };
  };

  return {
    async getAnimeEpisodes(from, to) {
      const today = localDay();
      const { start } = animeSeason(today);
      const nextWeek = addDays(today, WEEK);
      // Starts on the season's third day. In the first two days of a season that would still lie
      // ahead, so it starts today instead.
      const harbor = weekly(earlier(today, addDays(start, 2)), nextWeek);
      const racers = weekly(start, nextWeek);
      // Counted back from its last episode, which is three days away.
      const kitchen = Array.from({ length: EPISODES_A_SEASON }, (_, weeks) => addDays(today, 3 - weeks * WEEK));

      // Filtering drops only the oldest days, at the end of the list, so the index still counts
      // back from episode 12. The other two series count forwards from 1.
      const season = [
        ...harbor.map((day, index) => episode("lanternharbor", 3, index + 1, day, "16:30")),
        ...racers.map((day, index) => episode("tideracers", 2, index + 1, day)),
        ...kitchen
          .filter((day) => day >= start)
          .map((day, weeks) => episode("moonlitkitchen", 1, EPISODES_A_SEASON - weeks, day)),
      ];
      // The first ten characters of `at` are its day, so `from` and `to` are compared as whole
      // days, both included.
      const shown = season.filter(({ at }) => at.slice(0, 10) >= from && at.slice(0, 10) <= to);
      return respond(shown.sort((a, b) => (a.at < b.at ? 1 : -1)));
    },
  };
};
