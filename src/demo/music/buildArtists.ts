import { groupBy, unique } from "../../lib/lists";
import type { Album, Artist } from "../../source/contract/music";

/** Whoever made one of the albums, by id. An artist looks like their first album. */
export const buildArtists = (albums: Record<string, Album>): Record<string, Artist> =>
  Object.fromEntries(
    [...groupBy(Object.values(albums), ({ artistId }) => artistId)].map(([id, own]) => [
      id,
      {
        id,
        name: own[0]!.artist,
        image: own[0]!.cover,
        genres: unique(own.map(({ genre }) => genre)),
        albumIds: own.map((album) => album.id),
      },
    ]),
  );
