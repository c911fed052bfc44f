import type { JellyfinItem } from "../../../jellyfin/items";
import { itemsOf } from "../../../jellyfin/library/itemsOf";
import type { PluginCalendar } from "../../../jellyfin/plugin/replies";
import { addDays } from "../../../lib/days";
import { inChunks, unique } from "../../../lib/lists";
import { releaseDay } from "../../../lib/parseRelease";
import type { SourceContext } from "../../../source/SourceContext";
import {
  CALENDAR_LISTS,
  CALENDAR_SERIES_CHUNK,
  type CalendarList,
  calendarQuery,
  calendarSeriesQuery,
} from "../../itemQueries/calendarItemQueries";
import { readOwnLists } from "./ownTitles";

/** The raw lists of a calendar. `series` holds what the anime among the episodes' series can be told by. */
export type Releases = Required<PluginCalendar>;

/** `check` throws once nobody wants the answer any more. */
export const readReleases = async (
  context: SourceContext,
  userId: string,
  firstDay: string,
  check: () => void,
): Promise<Releases> => {
  const client = context.client();
  // East of Greenwich, a server's day begins on the evening before.
  const from = addDays(firstDay, -1);
  const isInWindow = ({ PremiereDate }: JellyfinItem) => (releaseDay(PremiereDate) ?? "") >= firstDay;

  let failure: unknown;
  const failed = (error: unknown) => {
    failure = error;
    return null;
  };

  /** Null when it can't be read. A list that breaks off is shown as far as it goes. */
  const readList = async (list: CalendarList) => {
    const items: JellyfinItem[] = [];
    const { limit, pages } = CALENDAR_LISTS[list];
    for (let page = 0; page < pages; page++) {
      check();
      const found = await client.getItems(calendarQuery(userId, list, from, page)).then(itemsOf, failed);
      if (!found && page === 0) return null;
      items.push(...(found ?? []));
      if ((found ?? []).length < limit) break;
    }
    return items.filter(isInWindow);
  };

  const readSeries = async (episodes: readonly JellyfinItem[]) => {
    const ids = unique(episodes.flatMap(({ SeriesId }) => SeriesId ?? []));
    const series: JellyfinItem[] = [];
    for (const chunk of inChunks(ids, CALENDAR_SERIES_CHUNK)) {
      check();
      series.push(...(await context.getItemsSafe(calendarSeriesQuery(userId, chunk))));
    }
    return series;
  };

  const page = context.gates().pluginPages ? await client.getPluginCalendar(from).catch(() => null) : null;
  if (page) {
    return {
      episodes: itemsOf(page.episodes).filter(isInWindow),
      movies: itemsOf(page.movies).filter(isInWindow),
      shows: itemsOf(page.shows).filter(isInWindow),
      favorites: itemsOf(page.favorites),
      nextUp: itemsOf(page.nextUp),
      resume: itemsOf(page.resume),
      series: itemsOf(page.series),
    };
  }

  const [episodes, movies, shows, own] = await Promise.all([
    readList("episodes"),
    readList("movies"),
    readList("shows"),
    readOwnLists(client, userId),
  ]);
  check();
  if (!episodes && !movies && !shows) throw failure;
  const series = await readSeries(episodes ?? []);
  return { episodes: episodes ?? [], movies: movies ?? [], shows: shows ?? [], ...own, series };
};
