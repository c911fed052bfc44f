/*
 * Prepares an album or a playlist for keeping on the device. Each is read through the server calls
 * handed in, then returned as a name, a data record and the files to fetch. The record loses the
 * token from its covers, while the files keep the full addresses they need. A read that fails
 * rejects the whole preparation.
 */
import { withoutToken } from "../../../lib/withoutToken";
import type { MusicOperations, Playlist, Track } from "../../../source/contract/music";
import type { FileSource, MediaToSave } from "../../../source/savedMedia/SavedMediaRecord";

export type SavedPlaylist = { playlist: Playlist; tracks: Track[] };

type ServerReads = Pick<MusicOperations, "getAlbum" | "getPlaylist" | "getTracks" | "getTrackUrl">;

const tokenless = <Covered extends { cover: string }>(record: Covered): Covered => ({
  ...record,
  cover: withoutToken(record.cover) ?? "",
});

/** What is kept of an album and of a playlist. */
export const createMusicToSave = ({ getAlbum, getPlaylist, getTracks, getTrackUrl }: ServerReads) => {
  // A track's address is asked for when url() is called, not when the list is built.
  const files = (art: string, cover: string | undefined, tracks: readonly Track[]): FileSource[] => [
    { kind: "art", id: art, url: () => cover },
    ...tracks.map(({ id }) => ({ kind: "track" as const, id, url: () => getTrackUrl(id) })),
  ];
  return {
    async albumToSave(id: string): Promise<MediaToSave> {
      const album = await getAlbum(id);
      const { name, cover, tracks } = album;
      const data = { ...tokenless(album), tracks: tracks.map(tokenless) };
      return { name, data, files: files(`album-${id}`, cover, tracks) };
    },
    async playlistToSave(id: string): Promise<MediaToSave> {
      const playlist = await getPlaylist(id);
      // Waits for the playlist first, since its trackIds say which songs to read.
      const tracks = await getTracks(playlist.trackIds);
      const covers = playlist.covers.map((cover) => withoutToken(cover) ?? "");
      const data: SavedPlaylist = { playlist: { ...playlist, covers }, tracks: tracks.map(tokenless) };
      return { name: playlist.name, data, files: files(`playlist-${id}`, playlist.covers[0], tracks) };
    },
  };
};
