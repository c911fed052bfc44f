import { clamp } from "../../lib/clamp";
import { inChunks, uniqueBy } from "../../lib/lists";
import { broughtBy } from "../../lib/settled";
import type { ItemPage } from "../items";
import { SEARCH_FIELDS } from "../library/fields";
import { itemsOf } from "../library/itemsOf";
import type { PluginSearch } from "../plugin/replies";
import type { SearchHints } from "../replies";
import type { Connection } from "../request/createConnection";
import { type QueryValues, serverPath, withQuery } from "../request/serverPath";
import type { ItemSearchQuery } from "./ItemSearchQuery";
import { mergeSearchItems } from "./mergeSearchItems";
import { searchHintIds, searchHintItems } from "./searchHints";

const SEARCH_TIMEOUT_MS = 180_000;
const ITEMS_PER_REQUEST = 50;
/** Each is looked up by a request of its own. */
const MOST_ACCENTED = 12;
/** The others make music and books. */
const SCREEN_PEOPLE = "Actor,GuestStar,Director,Writer,Producer,Creator";

export const createItemSearch = ({ request }: Connection) => {
  const read = <Reply>(path: string, { signal }: ItemSearchQuery) =>
    request<Reply>(path, { signal }, SEARCH_TIMEOUT_MS);

  const readItems = (query: ItemSearchQuery, which: QueryValues) =>
    read<ItemPage>(
      withQuery(serverPath`/Users/${query.userId}/Items`, {
        Limit: query.limit ?? 25,
        ...which,
        Recursive: true,
        Fields: SEARCH_FIELDS,
        IncludeItemTypes: query.includeItemTypes || undefined,
      }),
      query,
    );

  const searchSingleType = async (query: ItemSearchQuery) => readItems(query, { SearchTerm: query.searchTerm });

  const readHints = (query: ItemSearchQuery) =>
    read<SearchHints>(
      withQuery("/Search/Hints", {
        SearchTerm: query.searchTerm,
        UserId: query.userId,
        Limit: clamp(query.limit ?? 50, 1, 200),
        IncludeItemTypes: query.includeItemTypes || undefined,
      }),
      query,
    );

  /** `direct` is the same search by the other route, if that is under way: what it finds isn't read again. */
  const searchWithHints = async (query: ItemSearchQuery, direct?: Promise<ItemPage>): Promise<ItemPage> => {
    try {
      const hints = await readHints(query);
      const held = (await direct?.catch(() => undefined)) ?? { Items: [] };
      const isHeld = new Set(itemsOf(held).map(({ Id }) => Id));
      const ids = searchHintIds(hints).filter((id) => !isHeld.has(id));
      const pages = [held];
      for (const slice of inChunks(ids, ITEMS_PER_REQUEST)) {
        pages.push(await readItems(query, { Ids: slice.join(","), Limit: slice.length }));
      }
      const items = searchHintItems(query, hints, pages);
      return { Items: items, TotalRecordCount: items.length };
    } catch (error) {
      if (query.signal?.aborted) throw error;
      return direct ?? searchSingleType(query);
    }
  };

  /** The list of people is never found by a name with accents; hints are, but they hold musicians and authors, too. */
  const findAccentedPeople = async (query: ItemSearchQuery) => {
    const people = { ...query, includeItemTypes: "Person" };
    const found = searchHintItems(people, await readHints(people), [])
      .filter(({ Name = "" }) => /[^ -~]/.test(Name))
      .slice(0, MOST_ACCENTED);
    const onScreen = { ...query, includeItemTypes: "Movie,Series,Episode" };
    const seenIn = await Promise.all(found.map(({ Id }) => readItems(onScreen, { PersonIds: Id, Limit: 1 })));
    return found.filter((_, place) => itemsOf(seenIn[place]).length > 0);
  };

  return {
    searchSingleType,
    searchWithHints,
    /** Both of the server's search routes, joined without duplicates. Fails only where both do. */
    search: async (query: ItemSearchQuery) => {
      const asked = searchSingleType(query);
      const [hinted, direct] = await Promise.allSettled([searchWithHints(query, asked), asked]);
      // Nothing was found only where something has been asked.
      if (hinted.status === "rejected" && direct.status === "rejected") throw direct.reason;
      return mergeSearchItems(query, itemsOf(broughtBy(direct)), itemsOf(broughtBy(hinted)));
    },
    /** Those seen in films and shows, or behind them. */
    searchPeople: async (query: ItemSearchQuery) => {
      const accented = findAccentedPeople(query).catch(() => []);
      const listed = await read<ItemPage>(
        withQuery("/Persons", {
          SearchTerm: query.searchTerm,
          PersonTypes: SCREEN_PEOPLE,
          UserId: query.userId,
          Limit: query.limit,
        }),
        query,
      );
      return { ...listed, Items: uniqueBy([...itemsOf(listed), ...(await accented)], ({ Id }) => Id) };
    },
    /** The best rated items of these genres: servers compare a text with names alone. */
    searchGenres: async (genres: readonly string[], query: ItemSearchQuery) =>
      readItems(query, {
        Genres: genres.join("|"),
        SortBy: "CommunityRating,SortName",
        SortOrder: "Descending,Ascending",
      }),
    /** The companion plugin's search. */
    searchPlugin: async (query: ItemSearchQuery) => {
      const reply = await read<PluginSearch>(
        withQuery("/Velmoria/Search", { q: query.searchTerm, limit: query.limit ?? 120 }),
        query,
      );
      const pages = (reply.hintItems ?? []).filter((page) => page !== null);
      const hinted = reply.hints ? searchHintItems(query, reply.hints, pages) : [];
      return mergeSearchItems(query, reply.items?.Items ?? [], hinted);
    },
  };
};
