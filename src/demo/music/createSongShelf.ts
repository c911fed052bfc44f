import type { Album, Track } from "../../source/contract/music";
import type { DemoFrame } from "../frame/DemoFrame";
import { known, unknown } from "../frame/known";
import { buildAlbums } from "./buildAlbums";
import { buildArtists } from "./buildArtists";
import { buildPlaylists } from "./buildPlaylists";

/** The demo's albums, artists and playlists as they are now. */
export const createSongShelf = ({ showcase, art, emit }: DemoFrame) => {
  const albums = (showcase?.albums ?? buildAlbums)(art);
  const artists = (showcase?.artists ?? buildArtists)(albums, art);
  const playlists = (showcase?.playlists ?? buildPlaylists)(albums);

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
      albums[id] = { ...album(id), ...changes };
      emit("music");
    },
  };
};

export type SongShelf = ReturnType<typeof createSongShelf>;
