import type { Album, MusicOperations } from "../../../source/contract/music";
import type { OfflineMedia } from "../../../source/savedMedia/createOfflineMedia";
import type { SavedMediaRecord } from "../../../source/savedMedia/SavedMediaRecord";
import type { SavedPlaylist } from "./musicToSave";

/** What the device keeps of the user's music, as the server would answer it. */
const createSavedMusic = (store: OfflineMedia) => {
  const toAlbum = async ({ id, data }: SavedMediaRecord): Promise<Album> => {
    const album = data as Album;
    const cover = (await store.fileUrl("art", `album-${id}`)) ?? album.cover;
    return { ...album, cover, tracks: album.tracks.map((track) => ({ ...track, cover })) };
  };
  const toPlaylist = async ({ id, data }: SavedMediaRecord): Promise<SavedPlaylist> => {
    const { playlist, tracks } = data as SavedPlaylist;
    const cover = (await store.fileUrl("art", `playlist-${id}`)) ?? playlist.covers[0];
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
      return record && toAlbum(record);
    },
    async playlist(id: string) {
      const record = store.get("playlist", id);
      return record && (await toPlaylist(record)).playlist;
    },
    /** In the given order, without those that aren't kept. */
    async tracks(ids: readonly string[]) {
      const kept = [...(await albums()), ...(await playlists())].flatMap(({ tracks }) => tracks);
      const byId = new Map(kept.map((track) => [track.id, track]));
      return ids.flatMap((id) => byId.get(id) ?? []);
    },
  };
};

/** The server's answer, or else what is kept; with neither, the server's failure. */
const offlineOr = async <Answer>(ask: () => Promise<Answer>, kept: () => Promise<Answer | null>): Promise<Answer> => {
  try {
    return await ask();
  } catch (error) {
    const answer = await kept().catch(() => null);
    if (answer === null) throw error;
    return answer;
  }
};

type SavedReads = Pick<MusicOperations, "getTrackUrl" | "getAlbum" | "getPlaylist" | "getTracks" | "getMusicHome">;

/** The reads that go on without the server, with the music that the device keeps. */
export const withSavedMusic = (
  music: SavedReads,
  { store, isOnline }: { store: OfflineMedia; isOnline: () => boolean },
): SavedReads => {
  const saved = createSavedMusic(store);
  return {
    getTrackUrl: async (id, fromSec) => (await store.fileUrl("track", id)) ?? music.getTrackUrl(id, fromSec),
    getAlbum: (id) =>
      offlineOr(
        () => music.getAlbum(id),
        () => saved.album(id),
      ),
    getPlaylist: (id) =>
      offlineOr(
        () => music.getPlaylist(id),
        () => saved.playlist(id),
      ),
    getTracks: (ids) =>
      isOnline()
        ? offlineOr(
            () => music.getTracks(ids),
            () => saved.tracks(ids),
          )
        : saved.tracks(ids),
    getMusicHome: () =>
      offlineOr(
        () => music.getMusicHome(),
        async () => {
          const [albums, playlists] = await Promise.all([saved.albums(), saved.playlists()]);
          if (albums.length + playlists.length === 0) return null;
          return { recent: [], albums, soundtracks: [], playlists, artists: [], mixes: [], hasGaps: true };
        },
      ),
  };
};
