import type { ItemPage } from "../../jellyfin/items";
import type { JellyfinClient } from "../../jellyfin/JellyfinClient";
import { itemsOf } from "../../jellyfin/library/itemsOf";
import { createSharedReads } from "../../lib/createSharedReads";
import { inChunks, unique } from "../../lib/lists";
import type { LibraryPageOptions } from "../../source/contract/library";
import type { TitleKind } from "../../source/contract/titles";
import type { SourceContext } from "../../source/SourceContext";
import { ANIME_AMONG_CHUNK, animeLookupQuery } from "../queries/animeQueries";
import {
  BARE,
  LIBRARY_ID_CHUNK,
  LIBRARY_LIST_CAP,
  LIBRARY_LIST_CHUNK,
  libraryByIdsQuery,
  libraryListQuery,
} from "../queries/libraryQueries";
import { type AnimeMode, animeLibraryIds, inIdOrder, isAnime, selectIds } from "./animeSelection";

const LIBRARY_MS = 300_000;
const LIST_MS = 180_000;

/** Films and series of the libraries that hold nothing but anime. */
type AnimeLibrary = { libraries: string[]; ids: Set<string> };

export type AnimePageOptions = LibraryPageOptions & { anime: AnimeMode };

export type AnimeLists = {
  /** The films and series of the libraries named "anime". Empty also when they can't be read. */
  animeLibrary(userId: string): Promise<AnimeLibrary>;
  animeAmongIds(userId: string, ids: readonly string[]): Promise<Set<string>>;
  /** A library page with anime alone, or without it, for servers that can't filter by it. */
  animePage(userId: string, kind: TitleKind, options: AnimePageOptions): Promise<Required<ItemPage>>;
};

export const createAnimeLists = (context: SourceContext): AnimeLists => {
  const libraries = context.keep(createSharedReads<AnimeLibrary>({ keepMs: LIBRARY_MS }), "refresh");
  const wholeLists = context.keep(createSharedReads<string[]>({ keepMs: LIST_MS }), "refresh");

  const animeLibrary = (userId: string) =>
    libraries.join(userId, () =>
      readAnimeLibrary(context, userId).catch(() => ({ libraries: [], ids: new Set<string>() })),
    );

  /** The ids of a whole library, in order. Reading them once is cheaper than filtering page by page. */
  const listIds = (client: JellyfinClient, userId: string, kind: TitleKind, options: AnimePageOptions) => {
    const { sort, genres = [], anime } = options;
    const key = [userId, kind, sort, ...genres, anime].join("|").toLowerCase();
    return wholeLists.join(key, async () => {
      const library = await animeLibrary(userId);
      const read = (start: number) => client.getItems(libraryListQuery(userId, kind, { sort, genres }, start));
      const first = await read(0);
      const total = Math.min(first.TotalRecordCount ?? itemsOf(first).length, LIBRARY_LIST_CAP);
      const starts: number[] = [];
      for (let start = LIBRARY_LIST_CHUNK; start < total; start += LIBRARY_LIST_CHUNK) starts.push(start);
      const slices = [first, ...(await Promise.all(starts.map(read)))];
      return slices.flatMap((slice) => selectIds(itemsOf(slice), anime, library.ids));
    });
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
      const ids = await listIds(client, userId, kind, options);
      const page = ids.slice(options.start, options.start + options.limit);
      const replies = await Promise.all(
        inChunks(page, LIBRARY_ID_CHUNK).map((chunk) =>
          client.getItems(libraryByIdsQuery(userId, kind, options.sort, chunk)),
        ),
      );
      return { Items: inIdOrder(page, replies.flatMap(itemsOf)), TotalRecordCount: ids.length };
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
