/*
 * Puts together the library's side of the source: search, anime reads, pages and the calendar come
 * from their own modules, while whole lists, resume, persons and refresh are written here. Search
 * sits behind a dynamic import. The reads here share one pattern: take the session's user, the
 * read's start and the pictures, ask the server, then map the items and remember them in the
 * context under that start.
 */
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { loadedLater } from "../../lib/loadedLater";
import { parseRelease } from "../../lib/parseRelease";
import { plainText } from "../../lib/plainText";
import { withKnown } from "../../lib/withKnown";
import type { CalendarOperations } from "../../source/contract/calendar";
import type { LibraryOperations } from "../../source/contract/library";
import { getResumeState } from "../../source/resumeState";
import type { SourceContext } from "../../source/SourceContext";
import type { AnimeLists } from "../anime/createAnimeLists";
import { isEpisode, toRowItem } from "../home/rowItems";
import { CARD_FIELDS } from "../itemQueries/itemFields";
import { itemTypeOf } from "../itemQueries/libraryItemQueries";
import { mapTitle } from "../mapping/mapTitle";
import { personFromItem } from "../mapping/personFromItem";
import type { Pictures } from "../mapping/pictures";
import { seriesFromEpisode } from "../mapping/seriesFromEpisode";
import { createReleaseCalendar } from "./calendar/createReleaseCalendar";
import { createAnimeReads } from "./createAnimeReads";
import { createLibraryPages } from "./createLibraryPages";
import type { SearchOperations } from "./createSearch";

type LibraryApiOptions = {
  /** Of the present session. */
  pictures: () => Pictures;
  animeLists: AnimeLists;
  /** Of the companion plugin on the session's server, where it has one. */
  pluginVersion: () => string | undefined;
  /** Asks the session's server anew what it offers. Never fails. */
  refreshFeatures(): void;
};

/** Some actors have been in hundreds of films; a request for all costs a server hardly more. */
const MOST_OF_PERSON = 1000;

export const createLibraryApi = (
  context: SourceContext,
  options: LibraryApiOptions,
): LibraryOperations & CalendarOperations => {
  // Kept as a function and called for each read, because the pictures belong to the present
  // session and would be outdated after a change.
  const { pictures } = options;

  return {
    ...loadedLater<SearchOperations>({ search: true, getRecentSearches: true }, async () =>
      (await import("./createSearch")).createSearch(context, pictures),
    ),
    ...createAnimeReads(context, options),
    getLibraryPage: createLibraryPages(context, options),
    getReleaseCalendar: createReleaseCalendar(context, options),

    // Gives the first 300 titles by name.
    async getLibrary(kind) {
      const { userId } = context.session();
      // Taken before the request, so that titles are remembered as of when the read began and not
      // when the answer came.
      const read = context.startRead();
      const art = pictures();
      const items = await context.getItemsSafe({
        userId,
        includeItemTypes: itemTypeOf(kind),
        recursive: true,
        limit: 300,
        sortBy: "SortName",
        sortOrder: "Ascending",
        fields: CARD_FIELDS,
      });
      return items.map((item) => context.remember(mapTitle(item, art), read));
    },

    async getResume() {
      const { userId } = context.session();
      const read = context.startRead();
      const art = pictures();
      const page = await context.client().getResumeItems(userId, 40);
      // Filtered before anything is stored, so the remembered titles and the cards come from the
      // same items.
      const items = itemsOf(page).filter((item) => getResumeState(item).isResumable);
      // Of several places in a series the latest counts, which comes first.
      for (const item of [...items].reverse()) {
        // An episode updates the record of its series, a film its own. With the older ones stored
        // first, the latest place in a series is written last.
        if (isEpisode(item)) context.rememberSeriesOf(seriesFromEpisode(item, art), read);
        else context.remember(mapTitle(item, art), read);
      }
      // The loop reversed a copy, so the cards still run from the latest to the oldest.
      return items.map((item) => toRowItem(item, "continue", art));
    },

    async getPerson(id) {
      const { userId } = context.session();
      const read = context.startRead();
      const art = pictures();
      const client = context.client();
      // Neither request needs the other's answer, so they go out together. If one fails, the whole
      // read fails.
      const [item, page] = await Promise.all([
        client.getItem(id, userId),
        client.getItems({
          userId,
          personIds: id,
          includeItemTypes: "Movie,Series",
          recursive: true,
          limit: MOST_OF_PERSON,
          sortBy: "PremiereDate,SortName",
          sortOrder: "Descending,Ascending",
          fields: CARD_FIELDS,
        }),
      ]);
      // For a person, the premiere date is the date of birth. Without one the year stays
      // undefined.
      const birth = parseRelease(item.PremiereDate);
      return {
        person: withKnown(personFromItem(item, art, 600), {
          overview: plainText(item.Overview) || undefined,
          birthYear: birth === undefined ? undefined : new Date(birth).getFullYear(),
        }),
        titles: itemsOf(page).map((title) => context.remember(mapTitle(title, art), read)),
      };
    },

    async refresh() {
      // Expiry comes before the event, so a listener that reads again at once does so after it.
      // The features are asked for without waiting, so their answer may arrive after the event.
      context.expire("refresh");
      options.refreshFeatures();
      context.emit("library");
    },
  };
};
