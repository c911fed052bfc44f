/*
 * Builds the release calendar from the companion plugin's list and falls back to the library's
 * calendar where that list can't be had. A call first checks the gate, then reads the list, looks
 * up the listed titles on the server together with the user's own lists and the anime ids, and
 * turns each item into an entry. The read begun at the start is checked along the way, so nothing
 * reaches a user who took over in between. Once a list has come through, later failures are thrown
 * instead of being covered by the library's smaller calendar.
 */
import { isAnime } from "../../catalog/anime/animeSelection";
import type { AnimeLists } from "../../catalog/anime/createAnimeLists";
import { CALENDAR_FIELDS } from "../../catalog/itemQueries/itemFields";
import { ownTitleIds, readOwnLists } from "../../catalog/library/calendar/ownTitles";
import { mapTitle } from "../../catalog/mapping/mapTitle";
import type { Pictures } from "../../catalog/mapping/pictures";
import type { JellyfinItem } from "../../jellyfin/items";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { createSlot } from "../../lib/createSlot";
import { inChunks, unique, uniqueBy } from "../../lib/lists";
import { throwIfAborted } from "../../lib/throwIfAborted";
import { withKnown } from "../../lib/withKnown";
import type { CalendarEntry, CalendarOperations } from "../../source/contract/calendar";
import type { ReadStart, SourceContext } from "../../source/SourceContext";
import { createAsk, listIn, refusal } from "./createAsk";
import { comingSoonStandIn } from "./releases/comingSoonStandIn";
import { type ComingItem, readComing } from "./replies/readComing";

const DAYS = 90;
/**
 * Ids go into the query in portions: 250 of them make three requests, one after another.
 */
const IDS_AT_ONCE = 100;

type ComingSoonParts = {
  pictures: () => Pictures;
  animeLists: Pick<AnimeLists, "animeLibrary">;
  /** The calendar of what the library holds. */
  libraryCalendar: CalendarOperations["getReleaseCalendar"];
};

/**
 * The id is built from the title's id, as in "held:s0e2" or "coming:film:5:2026-03-14", and
 * duplicates are later found by it. A film's id holds its date, an episode's doesn't.
 */
const entryOf = (item: ComingItem, shared: Omit<CalendarEntry, "id" | "kind">): CalendarEntry => {
  const { id } = shared.title;
  if (item.kind === "film") return { ...shared, id: `${id}:${item.date}`, kind: "movie" };
  const { season, episode, episodeTitle } = item;
  return withKnown<CalendarEntry>(
    { ...shared, id: `${id}:s${season}e${episode}`, kind: "episode", seasonNumber: season, episodeNumber: episode },
    { episodeName: episodeTitle },
  );
};

/** The releases of the next months, also of titles that the server lacks, where the companion plugin lists them. */
export const createComingSoon = (
  context: SourceContext,
  { pictures, animeLists, libraryCalendar }: ComingSoonParts,
): CalendarOperations => {
  const ask = createAsk(context);
  // Outlives a single call, since a later failure has to know whether a list was ever read.
  const hasListed = context.keep(createSlot<true>(), "capabilities");

  // The limit equals the size of the portion, so the server's default page size can't cut it
  // short. Ids that the server doesn't return are missing from the map.
  const readItems = async (userId: string, ids: readonly string[]) => {
    const items: JellyfinItem[] = [];
    for (const chunk of inChunks(ids, IDS_AT_ONCE)) {
      const query = { userId, ids: chunk.join(","), recursive: true, limit: chunk.length, fields: CALENDAR_FIELDS };
      items.push(...itemsOf(await context.client().getItems(query)));
    }
    return new Map(items.map((item) => [item.Id, item]));
  };

  const comingSoon = async (read: ReadStart): Promise<CalendarEntry[]> => {
    const { userId } = context.session();
    const art = pictures();
    const reply = await ask.read("/ComingSoon", { days: DAYS });
    const coming = listIn(reply, "items", readComing);
    // An unreadable list counts as a refusal too; an empty one passes.
    if (!coming) throw refusal(reply);
    // Checked before the next reads, which would otherwise mix one user's list with another's
    // session.
    context.assertCurrent(read);
    const [items, own, anime] = await Promise.all([
      readItems(userId, unique(coming.flatMap(({ itemId }) => itemId ?? []))),
      readOwnLists(context.client(), userId),
      animeLists.animeLibrary(userId),
    ]);
    const mine = ownTitleIds(own);

    const entries = coming.map((item) => {
      const { kind, tmdbId, tvdbId } = item;
      const held = items.get(item.itemId ?? "");
      const title = held
        ? context.remember(mapTitle(held, art), read)
        : comingSoonStandIn(kind, item.title, item.year, item.poster, tmdbId, tvdbId);
      return entryOf(item, {
        date: item.date,
        title,
        image: title.backdrop || title.thumb,
        mine: held !== undefined && mine.has(held.Id),
        anime: held !== undefined && isAnime(held, anime.ids),
        ...(!held && { external: withKnown<NonNullable<CalendarEntry["external"]>>({ kind }, { tmdbId, tvdbId }) }),
      });
    });
    return uniqueBy(entries, ({ id }) => id);
  };

  return {
    async getReleaseCalendar(options) {
      throwIfAborted(options?.signal);
      if (!context.gates().upcoming) return libraryCalendar(options);
      const read = context.startRead();
      try {
        const entries = await comingSoon(read);
        // Set only after the whole calendar was built, so a failure in the later reads doesn't
        // count as a list seen.
        hasListed.set(true);
        return entries;
      } catch (error) {
        // Of whoever took over meanwhile, nothing is answered here.
        context.assertCurrent(read);
        // What the library knows is no news for whoever has seen more.
        if (hasListed.get()) throw error;
        return libraryCalendar(options);
      }
    },
  };
};
