/*
 * Turns the raw releases of the library into calendar entries, from 14 days ago on with no end.
 * The raw lists are read first, then the ids of the anime library, and only then are entries made
 * and titles remembered. A check between these steps ends the work once the caller has aborted or
 * the session has changed, so a stale answer isn't stored.
 */
import type { JellyfinItem } from "../../../jellyfin/items";
import { addDays, localDay } from "../../../lib/days";
import { releaseDay } from "../../../lib/parseRelease";
import { throwIfAborted } from "../../../lib/throwIfAborted";
import { withKnown } from "../../../lib/withKnown";
import type { CalendarEntry, CalendarOperations } from "../../../source/contract/calendar";
import type { ReadStart, SourceContext } from "../../../source/SourceContext";
import { withoutPlace } from "../../../source/titleRecords";
import { isAnime } from "../../anime/animeSelection";
import type { AnimeLists } from "../../anime/createAnimeLists";
import { mapTitle } from "../../mapping/mapTitle";
import { IMAGE, type Pictures } from "../../mapping/pictures";
import { seriesFromEpisode } from "../../mapping/seriesFromEpisode";
import { ownTitleIds } from "./ownTitles";
import { type Releases, readReleases } from "./readReleases";

type ReleaseCalendarParts = { pictures: () => Pictures; animeLists: Pick<AnimeLists, "animeLibrary"> };

/** How far the calendar reaches back. It has no end. */
const PAST_DAYS = 14;

/** The releases of what the library holds. */
export const createReleaseCalendar =
  (context: SourceContext, { pictures, animeLists }: ReleaseCalendarParts): CalendarOperations["getReleaseCalendar"] =>
  async ({ signal } = {}) => {
    // Taken before the first await: later checks compare against this start, and the titles are
    // remembered under it.
    const read = context.startRead();
    const check = () => {
      throwIfAborted(signal);
      context.assertCurrent(read);
    };
    check();
    const { userId } = context.session();
    // On 15 June this asks for releases from 1 June on. The check goes along, as reading may take
    // several pages.
    const releases = await readReleases(context, userId, addDays(localDay(), -PAST_DAYS), check);
    check();
    const { ids } = await animeLists.animeLibrary(userId);
    check();
    return toEntries(context, releases, ids, pictures(), read);
  };

const toEntries = (
  context: SourceContext,
  { episodes, movies, shows, series, ...own }: Releases,
  animeIds: ReadonlySet<string>,
  art: Pictures,
  read: ReadStart,
): CalendarEntry[] => {
  const mine = ownTitleIds(own);
  // Lets an episode be judged by the genres and tags of its series, which the episode itself
  // needn't carry.
  const seriesById = new Map(series.map((item) => [item.Id, item]));

  const titleEntry = (item: JellyfinItem): CalendarEntry => {
    const title = context.remember(mapTitle(item, art), read);
    return {
      id: item.Id,
      date: dayOf(item),
      kind: title.kind,
      title,
      image: title.backdrop || title.thumb,
      mine: mine.has(item.Id),
      anime: isAnime(item, animeIds),
    };
  };

  // A record already held is kept, since it may know more than an episode can tell. Films and
  // series are mapped before the episodes, so a series that premieres in the window is found here
  // too.
  const seriesOf = (episode: JellyfinItem, seriesId: string) => {
    const held = context.titles.get(seriesId);
    if (held) return held;
    // The user's place in the series is elsewhere: a release says nothing about it.
    const stub = withoutPlace(seriesFromEpisode(episode, art));
    return context.remember({ ...stub, thumb: stub.backdrop }, read);
  };

  // Gives a list so that flatMap drops an episode without a series: there would be no title to
  // open. Whether it is the user's own or anime is decided by the series, not the episode.
  const episodeEntry = (item: JellyfinItem): CalendarEntry[] => {
    const seriesId = item.SeriesId;
    if (!seriesId) return [];
    const title = seriesOf(item, seriesId);
    const entry: CalendarEntry = {
      id: item.Id,
      date: dayOf(item),
      kind: "episode",
      title,
      image: item.ImageTags?.Primary ? art.primary(item, IMAGE.episode) : title.backdrop,
      mine: mine.has(seriesId),
      anime: isAnime(seriesById.get(seriesId) ?? { Id: seriesId }, animeIds),
      episodeId: item.Id,
    };
    const { ParentIndexNumber, IndexNumber, Name } = item;
    return [withKnown(entry, { seasonNumber: ParentIndexNumber, episodeNumber: IndexNumber, episodeName: Name })];
  };

  return [...[...movies, ...shows].map(titleEntry), ...episodes.flatMap(episodeEntry)];
};

/**
 * Undated items have been filtered out while reading, so the empty day is only a fallback for the
 * type.
 */
const dayOf = ({ PremiereDate }: JellyfinItem) => releaseDay(PremiereDate) ?? "";
