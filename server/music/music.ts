/*
 * Adds the routes for artists, instant mixes and lyrics. Artists take two queries: the first
 * collects the items that name them, the second lists the artists themselves. A mix is drawn from
 * the library's songs, while lyrics come from the Song that findSong returns.
 */
import type { LyricDto } from "@jellyfin/sdk/lib/generated-client/models";
import type { FastifyRequest } from "fastify";
import { toTicks } from "../formats";
import { itemOf } from "../items/itemOf";
import { createListReplies } from "../items/listReplies";
import type { LibraryItem } from "../library/Library";
import { queryItems } from "../library/queryItems";
import { viewerOf } from "../request/authorization";
import { notFound } from "../request/failures";
import { readFields } from "../request/fields";
import type { Server } from "../Server";
import { findSong } from "./findSong";

type ItemRequest = FastifyRequest<{ Params: { itemId: string } }>;

/** The intro passes first; then the lines follow each other evenly. */
const lyricsOf = (lines: readonly string[], seconds: number, plain = false): LyricDto => ({
  Metadata: {},
  Lyrics: lines.map((Text, index) =>
    plain ? { Text } : { Text, Start: toTicks(4 + (index * (seconds - 8)) / lines.length), Cues: [] },
  ),
});

/**
 * Each entry draws its rank once, before sorting. A comparator that called Math.random itself
 * would contradict itself between comparisons and skew the order.
 */
const shuffled = <Entry>(list: readonly Entry[]) =>
  list.map((entry) => ({ entry, rank: Math.random() })).sort((one, other) => one.rank - other.rank);

export const addMusic = ({ app, state }: Server) => {
  const { reply, watchedBy } = createListReplies(state);

  const artists = (path: string, artistsOf: (item: LibraryItem) => LibraryItem["ArtistItems"]) =>
    app.get(path, async (request) => {
      const types = request.fields.text("includeItemTypes") ?? "Audio,MusicAlbum,AudioBook";
      // Of the request, only the types go into this first query. A limit passed on here would cut
      // the sources instead of the artists.
      const sources = readFields({ recursive: "true", includeItemTypes: types });
      const items = queryItems(state.library, sources, watchedBy(viewerOf(request))).items;
      // The Set is needed because many items name the same artist. Items without artists add
      // nothing.
      const ids = [...new Set(items.flatMap((item) => artistsOf(item)?.map(({ Id }) => Id) ?? []))];
      // The fixed values follow the spread and so replace the request's own includeItemTypes,
      // which has already chosen the sources.
      const query = { ...(request.query as object), includeItemTypes: "MusicArtist", recursive: "true" };
      if (!ids.length) return reply(request, { items: [], total: 0, start: 0 });
      const fields = readFields({ ...query, ids: ids.join(",") });
      return reply(request, queryItems(state.library, fields, watchedBy(viewerOf(request))));
    });
  artists("/Artists", ({ ArtistItems }) => ArtistItems);
  artists("/Artists/AlbumArtists", ({ AlbumArtists }) => AlbumArtists);

  app.get("/Items/:itemId/InstantMix", async (request: ItemRequest) => {
    const seed = itemOf(state, request.params.itemId);
    const songs = [...state.library.items.values()].filter(({ Type }) => Type === "Audio");
    // Without a genre, anything is similar.
    const related = songs.filter(
      ({ Genres }) => !seed.Genres?.length || Genres?.some((one) => seed.Genres!.includes(one)),
    );
    // Empty when the seed is no song, such as an album; the mix then consists of shuffled songs
    // only.
    const first = songs.filter(({ Id }) => Id === seed.Id);
    const others = shuffled(related.filter(({ Id }) => Id !== seed.Id)).map(({ entry }) => entry);
    // Cutting comes last, so a seed song stays in the mix even at limit 1.
    const items = [...first, ...others].slice(0, request.fields.number("limit") ?? 200);
    return reply(request, { items, total: items.length, start: 0 });
  });

  app.get("/Audio/:itemId/Lyrics", async (request: ItemRequest) => {
    const { lyrics, seconds, plain } = findSong(state, itemOf(state, request.params.itemId));
    if (!lyrics) throw notFound();
    // For 82 seconds and five lines, the lines start at 4, 18.8, 33.6, 48.4 and 63.2 seconds.
    return lyricsOf(lyrics, seconds, plain);
  });
};
