/*
 * Holds the state that the demo's music shares: records of albums, artists and playlists, with
 * lookups that throw for an unknown id. Tracks have no record of their own and are read out of the
 * albums. Artists are derived from the albums once, at the start, and change only ever replaces an
 * album.
 */
import { groupBy, unique } from "../../lib/lists";
import type { Album, Artist, Track } from "../../source/contract/music";
import type { DemoFrame } from "../frame/DemoFrame";
import { known, unknown } from "../frame/known";
import { buildAlbums } from "./buildAlbums";
import { buildPlaylists } from "./buildPlaylists";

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

/** The demo's albums, artists and playlists as they are now. */
export const createSongShelf = ({ showcase, art, emit }: DemoFrame) => {
  // The albums come first because artists and playlists are made from them. A showcase can replace
  // any of the three builders and leave the others as they are.
  const albums = (showcase?.albums ?? buildAlbums)(art);
  const artists = (showcase?.artists ?? buildArtists)(albums, art);
  const playlists = (showcase?.playlists ?? buildPlaylists)(albums);

  // The list is gathered at each call, since change puts new album objects in the record and a
  // stored list would go stale.
  const tracks = () => Object.values(albums).flatMap((album) => album.tracks);
  const album = (id: string) => known(albums, id, "album");

  return {
    albums,
    artists,
    playlists,
    album,
    artist: (id: string) => known(artists, id, "artist"),
    playlist: (id: string) => known(playlists, id, "playlist"),
    tracks,
    track(id: string): Track {
      const found = tracks().find((track) => track.id === id);
      if (!found) throw unknown("track", id);
      return found;
    },
    change(id: string, changes: Partial<Album>) {
      // album(id) throws for an unknown id before the assignment, so no half-filled album can
      // arise. The old object is left untouched for whoever still holds it.
      albums[id] = { ...album(id), ...changes };
      emit("music");
    },
  };
};

/**
 * The type follows from what the function returns, so a new member needs no second declaration.
 */
export type SongShelf = ReturnType<typeof createSongShelf>;
