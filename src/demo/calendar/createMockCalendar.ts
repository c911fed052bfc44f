/*
 * Builds the demo's release calendar anew on every request, with most dates counted from today so
 * that it doesn't go stale. Built-in releases come from two films and a small table of series,
 * whose newest season supplies the episodes; a showcase can replace them with its own. Releases of
 * titles outside the library are added behind. The list isn't sorted by date here.
 */
import { addDays, localDay } from "../../lib/days";
import { isAnimeItem } from "../../source/anime/isAnimeItem";
import type { CalendarEntry, CalendarOperations } from "../../source/contract/calendar";
import type { Title } from "../../source/contract/titles";
import type { DemoFrame } from "../frame/DemoFrame";

/**
 * `firstIn` may be negative, for a season already under way. `everyDays` of 0 puts the whole
 * season on one day, and `episodes` is the most that are listed, not a promise that there are so
 * many.
 */
type Program = { id: string; firstIn: number; everyDays: number; episodes: number; mine: boolean };

/** When the newest season of a series comes, in days from today. */
const PROGRAMS: readonly Program[] = [
  { id: "quietfloor", firstIn: 2, everyDays: 7, episodes: 4, mine: true },
  { id: "emberline", firstIn: 10, everyDays: 0, episodes: 6, mine: true },
  { id: "mistvale", firstIn: -6, everyDays: 7, episodes: 5, mine: false },
  { id: "kettlehill", firstIn: 40, everyDays: 0, episodes: 1, mine: false },
];

/**
 * The id of the title serves as the id of the entry too, whereas episodes use their own.
 */
const film = (title: Title, date: string, mine: boolean): CalendarEntry => ({
  id: title.id,
  date,
  kind: "movie",
  title,
  image: title.backdrop,
  mine,
  anime: isAnimeItem(title.genres),
});

/**
 * Copied before sorting, as `sort` would otherwise reorder the seasons of the shared title.
 * Without seasons the result is undefined.
 */
const newestSeason = ({ seasons }: Title) => [...seasons].sort((a, b) => b.number - a.number)[0];

const builtIn = (today: string, title: (id: string) => Title): CalendarEntry[] => {
  const coming = title("northlight3");
  const episodes = PROGRAMS.flatMap(({ id, firstIn, everyDays, episodes: count, mine }) => {
    const series = title(id);
    // A series without seasons adds nothing. Dates follow from the position in the season: with a
    // start in 2 days and a step of 7, the fourth episode comes in 2 + 3 × 7 = 23 days. A still
    // that is missing or empty gives way to the thumbnail of the series.
    return (newestSeason(series)?.episodes ?? []).slice(0, count).map(
      (episode, position): CalendarEntry => ({
        id: episode.id,
        date: addDays(today, firstIn + position * everyDays),
        kind: "episode",
        title: series,
        image: episode.still || series.thumb,
        episodeId: episode.id,
        seasonNumber: episode.seasonNumber,
        episodeNumber: episode.number,
        episodeName: episode.name,
        mine,
        anime: isAnimeItem(series.genres),
      }),
    );
  });
  // A release date of the title's own wins over the one 80 days ahead. The second film came out
  // three days ago, so the calendar also has something behind today.
  return [
    film(coming, coming.releaseDate ?? addDays(today, 80), true),
    film(title("tallgrass"), addDays(today, -3), false),
    ...episodes,
  ];
};

/** `comingSoon` are releases of titles that the library lacks. */
export const createMockCalendar = (
  { showcase, respond, title }: DemoFrame,
  comingSoon: (today: string) => CalendarEntry[] = () => [],
): CalendarOperations => ({
  async getReleaseCalendar() {
    // Read once and handed to both sources, so that they agree on the day even around midnight.
    const today = localDay();
    // The showcase's function takes the place of the built-in one entirely, with the same
    // arguments; the two lists aren't mixed.
    const own = showcase?.calendar ?? builtIn;
    return respond([...own(today, title), ...comingSoon(today)]);
  },
});
