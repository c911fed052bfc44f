import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import type { ItemPage } from "../../jellyfin/items";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { createSharedReads } from "../../lib/createSharedReads";
import { inChunks, unique } from "../../lib/lists";
import { mapInLanes } from "../../lib/mapInLanes";
import type { LibraryPage, LibraryPageOptions } from "../../source/contract/library";
import type { TitleKind } from "../../source/contract/titles";
import type { SourceContext } from "../../source/SourceContext";
import { ANIME_AMONG_CHUNK, animeLookupQuery } from "../itemQueries/animeItemQueries";
import {
  BARE,
  LIBRARY_ID_CHUNK,
  LIBRARY_LIST_CAP,
  LIBRARY_LIST_CHUNK,
  libraryByIdsQuery,
  libraryListQuery,
} from "../itemQueries/libraryItemQueries";
import { type AnimeMode, animeLibraryIds, inIdOrder, isAnime, selectIds } from "./animeSelection";

const LIBRARY_MS = 300_000;
const LIST_MS = 180_000;
/** Browsers keep few connections to one server, and the pictures of what shows already need some. */
const SLICES_AT_ONCE = 2;
/** Enough for a first page, and there much sooner than a whole slice. */
const BEGINNING = 400;

/** Films and series of the libraries that hold nothing but anime. */
type AnimeLibrary = { libraries: string[]; ids: Set<string> };

export type AnimePageOptions = LibraryPageOptions & { anime: AnimeMode };

type AnimePage = Required<ItemPage> & Pick<LibraryPage, "counting">;

/** All that tells one list from another. */
type AnimeList = { kind: TitleKind } & Pick<AnimePageOptions, "sort" | "genres" | "anime">;

/** The wanted ids of one slice, and how many items the library has behind it. */
type ListSlice = { ids: string[]; left: number; total: number };

const keyOf = (userId: string, { kind, sort, genres = [], anime }: AnimeList) =>
  [userId, kind, sort, ...genres, anime].join("|").toLowerCase();

export type AnimeLists = {
  /** The films and series of the libraries named "anime". Empty also when they can't be read. */
  animeLibrary(userId: string): Promise<AnimeLibrary>;
  animeAmongIds(userId: string, ids: readonly string[]): Promise<Set<string>>;
  /** A library page with anime alone, or without it, for servers that can't filter by it. */
  animePage(userId: string, kind: TitleKind, options: AnimePageOptions): Promise<AnimePage>;
};

export const createAnimeLists = (context: SourceContext): AnimeLists => {
  const libraries = context.keep(createSharedReads<AnimeLibrary>({ keepMs: LIBRARY_MS }), "refresh");
  const beginnings = context.keep(createSharedReads<ListSlice>({ keepMs: LIST_MS }), "refresh");
  const wholeLists = context.keep(createSharedReads<string[]>({ keepMs: LIST_MS }), "refresh");

  const animeLibrary = (userId: string) =>
    libraries.join(userId, () =>
      readAnimeLibrary(context, userId).catch(() => ({ libraries: [], ids: new Set<string>() })),
    );

  const slice = async (
    client: JellyfinClient,
    userId: string,
    list: AnimeList,
    start: number,
    limit?: number,
  ): Promise<ListSlice> => {
    const library = await animeLibrary(userId);
    const page = await client.getItems(libraryListQuery(userId, list.kind, list, start, limit));
    const listed = itemsOf(page);
    const total = Math.min(page.TotalRecordCount ?? listed.length, LIBRARY_LIST_CAP);
    return { ids: selectIds(listed, list.anime, library.ids), left: total - start - listed.length, total };
  };

  const firstIds = (client: JellyfinClient, userId: string, list: AnimeList) =>
    beginnings.join(keyOf(userId, list), () => slice(client, userId, list, 0, BEGINNING));

  /** The ids of a whole library, in order. Reading them once is cheaper than filtering page by page. */
  const allIds = (client: JellyfinClient, userId: string, list: AnimeList) =>
    wholeLists.join(keyOf(userId, list), async () => {
      const { ids, total } = await firstIds(client, userId, list);
      const starts: number[] = [];
      for (let start = BEGINNING; start < total; start += LIBRARY_LIST_CHUNK) starts.push(start);
      const others = await mapInLanes(SLICES_AT_ONCE, starts, (start) => slice(client, userId, list, start));
      return [...ids, ...others.flatMap((other) => other.ids)];
    });

  /** What a page needs to know of its list. A first page doesn't wait until a large library has been read. */
  const idsFor = async (client: JellyfinClient, userId: string, kind: TitleKind, options: AnimePageOptions) => {
    const list: AnimeList = { kind, ...options };
    const mayGuess = options.start === 0 && options.anime === "exclude" && !options.genres?.length;
    if (mayGuess && !wholeLists.get(keyOf(userId, list))) {
      const { ids, left } = await firstIds(client, userId, list);
      if (left > 0 && ids.length >= options.limit) {
        return { ids, total: ids.length + left, counting: true } as const;
      }
    }
    const ids = await allIds(client, userId, list);
    return { ids, total: ids.length };
  };

  return {
    animeLibrary,

    async animeAmongIds(userId, ids) {
      const wanted = unique(ids);
      const library = await animeLibrary(userId);
      const client = context.client();
      const pages = await Promise.all(
        inChunks(wanted, ANIME_AMONG_CHUNK).map((chunk) => client.getItems(animeLookupQuery(userId, chunk))),
      );
      const found = pages.flatMap(itemsOf).filter((item) => isAnime(item, library.ids));
      return new Set([...found.map(({ Id }) => Id), ...wanted.filter((id) => library.ids.has(id))]);
    },

    async animePage(userId, kind, options) {
      const client = context.client();
      const { ids, total, ...guess } = await idsFor(client, userId, kind, options);
      const page = ids.slice(options.start, options.start + options.limit);
      const replies = await Promise.all(
        inChunks(page, LIBRARY_ID_CHUNK).map((chunk) =>
          client.getItems(libraryByIdsQuery(userId, kind, options.sort, chunk)),
        ),
      );
      return { Items: inIdOrder(page, replies.flatMap(itemsOf)), TotalRecordCount: total, ...guess };
    },
  };
};

const readAnimeLibrary = async (context: SourceContext, userId: string): Promise<AnimeLibrary> => {
  const client = context.client();
  const libraries = animeLibraryIds(itemsOf(await client.getViews(userId)));
  const ids = new Set<string>();
  for (const parentId of libraries) {
    const page = await client.getItems({
      userId,
      parentId,
      includeItemTypes: "Movie,Series",
      recursive: true,
      limit: LIBRARY_LIST_CAP,
      fields: "ParentId",
      ...BARE,
      enableTotalRecordCount: false,
    });
    for (const { Id } of itemsOf(page)) ids.add(Id);
  }
  return { libraries, ids };
};
