/*
 * Holds both halves of keeping music on the device. createMusicToSave reads from the server and
 * describes what to store; createSavedMusic reads those records back and swaps their covers for
 * files of the device. The halves must agree on the shape of the data and on art ids such as
 * "album-7", since the records come back untyped and are merely cast.
 */
import { withoutToken } from "../../../lib/withoutToken";
import type { Album, MusicOperations, Playlist, Track } from "../../../source/contract/music";
import type { OfflineMedia } from "../../../source/savedMedia/createOfflineMedia";
import type { FileSource, MediaToSave, SavedMediaRecord } from "../../../source/savedMedia/SavedMediaRecord";

type SavedPlaylist = { playlist: Playlist; tracks: Track[] };

type ServerReads = Pick<MusicOperations, "getAlbum" | "getPlaylist" | "getTracks" | "getTrackUrl">;

/**
 * Makes a copy, so the record that was read keeps the address with its token for the files.
 */
const tokenless = <Covered extends { cover: string }>(record: Covered): Covered => ({
  ...record,
  cover: withoutToken(record.cover) ?? "",
});

/** What is kept of an album and of a playlist. */
export const createMusicToSave = ({ getAlbum, getPlaylist, getTracks, getTrackUrl }: ServerReads) => {
  // The art id is the same one that toAlbum and toPlaylist look up later, so a change here must be
  // made there too.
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
      const tracks = await getTracks(playlist.trackIds);
      // A playlist has a list of covers and not a single one, so tokenless can't serve it.
      const covers = playlist.covers.map((cover) => withoutToken(cover) ?? "");
      const data: SavedPlaylist = { playlist: { ...playlist, covers }, tracks: tracks.map(tokenless) };
      return { name: playlist.name, data, files: files(`playlist-${id}`, playlist.covers[0], tracks) };
    },
  };
};

/** What the device keeps of the user's music, as the server would answer it. */
export const createSavedMusic = (store: OfflineMedia) => {
  const toAlbum = async ({ id, data }: SavedMediaRecord): Promise<Album> => {
    const album = data as Album;
    // Without a stored file, the kept address is used, which has no token.
    const cover = (await store.fileUrl("art", `album-${id}`)) ?? album.cover;
    // The songs take the album's cover in place of their own, so that they too show the picture on
    // the device.
    return { ...album, cover, tracks: album.tracks.map((track) => ({ ...track, cover })) };
  };
  const toPlaylist = async ({ id, data }: SavedMediaRecord): Promise<SavedPlaylist> => {
    const { playlist, tracks } = data as SavedPlaylist;
    const cover = (await store.fileUrl("art", `playlist-${id}`)) ?? playlist.covers[0];
    // With neither a file nor an address, the songs keep the covers they were saved with.
    if (!cover) return { playlist, tracks };
    return { playlist: { ...playlist, covers: [cover] }, tracks: tracks.map((track) => ({ ...track, cover })) };
  };
  const albums = () => Promise.all(store.list("album").map(toAlbum));
  const playlists = () => Promise.all(store.list("playlist").map(toPlaylist));

  return {
    albums,
    playlists: async () => (await playlists()).map(({ playlist }) => playlist),
    async album(id: string) {
      const record = store.get("album", id);
      // A record that isn't kept is passed on as the store's empty answer, and the caller decides
      // what follows.
      return record && toAlbum(record);
    },
    async playlist(id: string) {
      const record = store.get("playlist", id);
      return record && (await toPlaylist(record)).playlist;
    },
    /** In the given order, without those that aren't kept. */
    async tracks(ids: readonly string[]) {
      // Every kept album and playlist is read for this, as songs are stored inside them and not by
      // themselves.
      const kept = [...(await albums()), ...(await playlists())].flatMap(({ tracks }) => tracks);
      // The later entry wins in a Map, so a song kept both ways comes from the playlist, with that
      // playlist's cover.
      const byId = new Map(kept.map((track) => [track.id, track]));
      // An unknown id becomes an empty list, which flatMap dissolves: "b", "gone", "a", "b" gives
      // b, a, b.
      return ids.flatMap((id) => byId.get(id) ?? []);
    },
  };
};
