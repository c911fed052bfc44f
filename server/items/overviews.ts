/*
 * Sums up what a query finds: how many items there are of each type, and which genres, tags,
 * ratings and years occur. Each route gets its items through all, so the filters of the request
 * narrow the summary too, and works out the rest in memory.
 */
import type { ItemCounts, QueryFilters, QueryFiltersLegacy } from "@jellyfin/sdk/lib/generated-client/models";
import type { FastifyRequest } from "fastify";
import { idOf } from "../formats";
import type { LibraryItem } from "../library/Library";
import { queryItems } from "../library/queryItems";
import { viewerOf } from "../request/authorization";
import { readFields } from "../request/fields";
import type { Server } from "../Server";

/**
 * Missing values go first, then repeats: Drama, null, Crime, Drama becomes Crime, Drama. Without a
 * comparer, sort goes by text, which for years of four digits is also their order as numbers.
 */
const distinct = <Value extends string | number>(values: readonly (Value | null | undefined)[]) =>
  [...new Set(values.filter((value) => value !== undefined && value !== null))].sort() as Value[];

/** What a library holds, as numbers and as the words that its lists can be narrowed by. */
export const addOverviews = ({ app, state }: Server) => {
  const all = (request: FastifyRequest): LibraryItem[] => {
    // Laid over the query last, so that a request can't turn recursive off.
    const fields = readFields({ ...(request.query as object), recursive: "true" });
    return queryItems(state.library, fields, (item) => state.watchState.get(viewerOf(request), item)).items;
  };

  app.get("/Items/Counts", async (request): Promise<ItemCounts> => {
    // ItemCount takes in types without a count of their own, such as folders, so it can be more
    // than the sum of the others.
    const items = all(request);
    const count = (type: LibraryItem["Type"]) => items.filter(({ Type }) => Type === type).length;
    return {
      MovieCount: count("Movie"),
      SeriesCount: count("Series"),
      EpisodeCount: count("Episode"),
      ArtistCount: count("MusicArtist"),
      ProgramCount: count("Program"),
      TrailerCount: count("Trailer"),
      SongCount: count("Audio"),
      AlbumCount: count("MusicAlbum"),
      MusicVideoCount: count("MusicVideo"),
      BoxSetCount: count("BoxSet"),
      BookCount: count("Book"),
      ItemCount: items.length,
    };
  });

  app.get("/Items/Filters", async (request): Promise<QueryFiltersLegacy> => {
    const items = all(request);
    return {
      Genres: distinct(items.flatMap(({ Genres }) => Genres ?? [])),
      Tags: distinct(items.flatMap(({ Tags }) => Tags ?? [])),
      OfficialRatings: distinct(items.map(({ OfficialRating }) => OfficialRating)),
      Years: distinct(items.map(({ ProductionYear }) => ProductionYear)),
    };
  });

  app.get("/Items/Filters2", async (request): Promise<QueryFilters> => {
    const items = all(request);
    const genres = distinct(items.flatMap(({ Genres }) => Genres ?? []));
    // The id comes from the name alone, so a genre has the same one in each reply without being
    // stored. The prefix keeps it apart from an item whose word is the same.
    return {
      Genres: genres.map((Name) => ({ Name, Id: idOf(`genre-${Name}`) })),
      Tags: distinct(items.flatMap(({ Tags }) => Tags ?? [])),
    };
  });
};
