/*
 * Answers a request for a list of items. `queryItems` takes the candidates from ids, a parent or
 * the whole library, keeps those that pass the tests made from the request, sorts them and cuts
 * out a page. The order of these steps matters: paging comes last, so the total counts what was
 * found and not what is sent. Play state is read through the `watched` callback, as the items do
 * not hold it.
 */
import type { ItemFilter, ItemSortBy } from "@jellyfin/sdk/lib/generated-client/models";
import { idOf, readId } from "../formats";
import { innerError } from "../request/failures";
import type { Fields } from "../request/fields";
import { descendants, type Library, type LibraryItem, NO_ITEMS } from "./Library";
import type { Watched } from "./watchState";

export type WatchedOf = (item: LibraryItem) => Watched;
type Test = (item: LibraryItem) => boolean;

/**
 * Names missing here are dropped by `isSortKey` before sorting. A missing number stays undefined
 * and a missing date or album becomes an empty text; both come first in ascending order.
 */
const SORT_KEYS: Partial<Record<ItemSortBy, (item: LibraryItem, watched: WatchedOf) => string | number | undefined>> = {
  SortName: (item) => item.SortName,
  Album: (item) => item.Album ?? "",
  Name: (item) => item.Name,
  DateCreated: (item) => item.DateCreated ?? "",
  DateLastContentAdded: (item) => item.DateCreated ?? "",
  PremiereDate: (item) => item.PremiereDate ?? "",
  ProductionYear: (item) => item.ProductionYear ?? undefined,
  CommunityRating: (item) => item.CommunityRating ?? undefined,
  CriticRating: (item) => item.CriticRating ?? undefined,
  IndexNumber: (item) => item.IndexNumber ?? undefined,
  ParentIndexNumber: (item) => item.ParentIndexNumber ?? undefined,
  // Wrapped in a function because `airedPlace` is a constant declared further down and cannot be
  // read yet while this table is built.
  AiredEpisodeOrder: (item) => airedPlace(item),
  Runtime: (item) => item.RunTimeTicks ?? undefined,
  DatePlayed: (item, watched) => watched(item).LastPlayedDate ?? "",
  PlayCount: (item, watched) => watched(item).PlayCount,
  Random: () => Math.random(),
};

/** Specials stand where they belong within a season. Episodes without numbers are all alike. */
const airedPlace = (item: LibraryItem) => {
  const { AirsAfterSeasonNumber, AirsBeforeSeasonNumber, AirsBeforeEpisodeNumber, ParentIndexNumber, IndexNumber } =
    item;
  // Each season spans 10,000 places. Episode 5 of season 2 lands at 20005, and a special that airs
  // before it at 20004.5, between episodes 4 and 5. One that airs after season 2 gets 29998.5,
  // behind the numbered episodes. With no numbers at all the place is -10001.
  const season = AirsAfterSeasonNumber ?? AirsBeforeSeasonNumber ?? ParentIndexNumber ?? -1;
  const before = AirsBeforeEpisodeNumber ?? (AirsAfterSeasonNumber ? 9999 : undefined);
  return season * 10_000 + (before === undefined ? (IndexNumber ?? -1) : before - 0.5);
};

/**
 * `hasOwn` and not `in`, so that a requested name such as "toString", which objects inherit, is
 * not taken for a sort key.
 */
const isSortKey = (name: string): name is keyof typeof SORT_KEYS => Object.hasOwn(SORT_KEYS, name);

const FILTERS: Partial<Record<ItemFilter, (item: LibraryItem, watched: WatchedOf) => boolean>> = {
  IsFavorite: (item, watched) => watched(item).IsFavorite,
  IsResumable: (item, watched) => watched(item).PlaybackPositionTicks > 0,
  IsPlayed: (item, watched) => watched(item).Played,
  IsUnplayed: (item, watched) => !watched(item).Played,
  IsFolder: (item) => item.IsFolder === true,
  IsNotFolder: (item) => !item.IsFolder,
};

const lower = (text: string) => text.toLowerCase();
/**
 * An empty list gives no test at all, so a field that was not sent rules nothing out. Names are
 * compared without regard to case, and an item passes when one of its values is wanted.
 */
const oneOf = (names: readonly string[], of: (item: LibraryItem) => readonly (string | null | undefined)[]): Test[] => {
  const wanted = new Set(names.map(lower));
  return wanted.size ? [(item) => of(item).some((name) => name && wanted.has(lower(name)))] : [];
};

/**
 * Each part adds a test only when its field was sent, and an item has to pass them all. Several
 * values within one field are alternatives: two genres find items of either.
 */
const tests = (fields: Fields, watched: WatchedOf): Test[] => {
  // An item without a premiere date parses to NaN, which compares as false, so it fails either
  // bound.
  const after = fields.date("minPremiereDate");
  const before = fields.date("maxPremiereDate");
  const term = fields.text("searchTerm")?.toLowerCase();
  // These have three states: undefined adds no test, true asks for the state, and false asks for
  // its opposite.
  const flags = { IsFavorite: fields.flag("isFavorite"), IsPlayed: fields.flag("isPlayed") };
  const people = new Set(fields.list("personIds").map(readId));
  const byArtist = (name: string, artistsOf: (item: LibraryItem) => LibraryItem["ArtistItems"]): Test[] => {
    const wanted = new Set(fields.list(name).map(readId));
    return wanted.size ? [(item) => !!artistsOf(item)?.some(({ Id }) => wanted.has(Id))] : [];
  };
  return [
    ...oneOf(fields.list("includeItemTypes"), ({ Type }) => [Type]),
    ...oneOf(fields.list("mediaTypes"), ({ MediaType }) => [MediaType]),
    ...oneOf(fields.list("genres", "|"), ({ Genres }) => Genres ?? []),
    ...oneOf(fields.list("tags", "|"), ({ Tags }) => Tags ?? []),
    ...oneOf(fields.list("officialRatings", "|"), ({ OfficialRating }) => [OfficialRating]),
    ...oneOf(fields.list("years"), ({ ProductionYear }) => [String(ProductionYear)]),
    ...(["indexNumber", "parentIndexNumber"] as const).flatMap((name): Test[] => {
      const number = fields.number(name);
      const key = name === "indexNumber" ? "IndexNumber" : "ParentIndexNumber";
      return number === undefined ? [] : [(item) => item[key] === number];
    }),
    ...fields.list("filters").flatMap((name): Test[] => {
      // Filter names that the table does not know are skipped without an error and narrow nothing.
      const filter = FILTERS[name as ItemFilter];
      return filter ? [(item) => filter(item, watched)] : [];
    }),
    ...Object.entries(flags).flatMap(([name, wanted]): Test[] =>
      wanted === undefined ? [] : [(item) => FILTERS[name as ItemFilter]!(item, watched) === wanted],
    ),
    ...byArtist("artistIds", ({ ArtistItems = [], AlbumArtists = [] }) => [...ArtistItems!, ...AlbumArtists!]),
    ...byArtist("albumArtistIds", ({ AlbumArtists }) => AlbumArtists),
    ...(people.size ? [(item: LibraryItem) => !!item.People?.some(({ Id }) => people.has(Id))] : []),
    ...(term ? [(item: LibraryItem) => lower(item.Name).includes(term)] : []),
    ...(after === undefined ? [] : [(item: LibraryItem) => Date.parse(item.PremiereDate ?? "") >= after]),
    ...(before === undefined ? [] : [(item: LibraryItem) => Date.parse(item.PremiereDate ?? "") <= before]),
  ];
};

/** Without a parent, ids or `recursive`, the server lists its libraries. */
const candidates = (library: Library, fields: Fields): readonly LibraryItem[] => {
  const ids = fields.list("ids").map((id) => readId(id) ?? "");
  // Ids win over parent and `recursive`. Each is taken once, in the order asked for, and those
  // that the library does not hold are left out.
  if (ids.length) return [...new Set(ids)].flatMap((id) => library.items.get(id) ?? []);
  const recursive = fields.flag("recursive") === true;
  const parent = fields.text("parentId");
  if (!parent) return recursive ? [...library.items.values()] : (library.children.get(idOf("root")) ?? NO_ITEMS);
  const id = readId(parent) ?? "";
  return recursive ? descendants(library, id) : (library.children.get(id) ?? NO_ITEMS);
};

/**
 * Undefined is smaller than any value. The caller multiplies the result by the direction, so items
 * without a value come first when ascending and last when descending.
 */
const compare = (one: string | number | undefined, other: string | number | undefined) =>
  one === other ? 0 : one === undefined ? -1 : other === undefined ? 1 : one < other ? -1 : 1;

/** Of what a text finds, names that begin with it come first, and people before titles. */
export const rankFor = (text?: string) => {
  const term = text?.toLowerCase();
  if (!term) return () => 0;
  // Lower is better: 0 for a person whose name begins with the term, 1 for another item that does,
  // 2 for a person found otherwise and 3 for the rest. Without a term all are equal, which leaves
  // the order to the sort keys.
  return ({ Type, Name }: LibraryItem) => (lower(Name).startsWith(term) ? 0 : 2) + (Type === "Person" ? 0 : 1);
};

const sort = (items: LibraryItem[], fields: Fields, watched: WatchedOf) => {
  const named = fields.list("sortBy").filter(isSortKey);
  const orders = fields.list("sortOrder");
  // What is asked for by name comes in the order in which it was named.
  if (!named.length && fields.has("ids")) return items;
  // A request may not send more orders than sort keys. Without a known key the default SortName
  // counts as one, so a single order is still accepted.
  if (orders.length > Math.max(named.length, 1)) throw innerError(500);
  const rank = rankFor(fields.text("searchTerm"));
  // A key without an order of its own takes the first one: two keys with just "Descending" both
  // run downwards. Without any order they ascend.
  const keys = (named.length ? named : (["SortName"] as const)).map((name, index) => ({
    read: SORT_KEYS[name]!,
    direction: (orders[index] ?? orders[0])?.toLowerCase() === "descending" ? -1 : 1,
  }));
  // Keys are read once per item, before sorting. With Random, reading them in each comparison
  // would give the same item a new value every time and leave the order inconsistent.
  const rows = items.map((item) => ({ item, values: keys.map(({ read }) => read(item, watched)), rank: rank(item) }));
  rows.sort((one, other) => {
    // The rank goes before the keys and ignores their direction, so names that begin with the
    // search term stay on top in descending order, too.
    if (one.rank !== other.rank) return one.rank - other.rank;
    for (const [index, { direction }] of keys.entries()) {
      const order = compare(one.values[index], other.values[index]) * direction;
      if (order) return order;
    }
    // Array sorting is stable, so items that tie on everything keep the order in which they were
    // found.
    return 0;
  });
  return rows.map(({ item }) => item);
};

export type Page<T> = { items: T[]; total: number; start: number };

/**
 * Of 50 items, a start of 40 and a limit of 20 give 10 items and a total of 50. If the caller
 * turns counting off, the total is the length of the page, here 10. A negative start counts as 0,
 * and one past the end gives an empty page.
 */
export const toPage = <T>(items: readonly T[], fields: Fields): Page<T> => {
  const start = Math.max(fields.number("startIndex") ?? 0, 0);
  const limit = fields.number("limit");
  const page = items.slice(start, limit === undefined ? undefined : start + limit);
  const counted = fields.flag("enableTotalRecordCount") !== false;
  return { items: page, total: counted ? items.length : page.length, start };
};

export const queryItems = (library: Library, fields: Fields, watched: WatchedOf) => {
  const conditions = tests(fields, watched);
  const found = candidates(library, fields).filter((item) => conditions.every((test) => test(item)));
  return toPage(sort(found, fields, watched), fields);
};
