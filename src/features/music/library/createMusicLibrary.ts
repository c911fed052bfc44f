import type { MusicOperations } from "../../../source/contract/music";
import type { SourceContext } from "../../../source/SourceContext";
import type { OfflineMedia } from "../../../source/savedMedia/createOfflineMedia";
import { createMusicApi } from "./createMusicApi";
import { createMusicToSave, createSavedMusic } from "./savedMusic";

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
  /** Nothing at all is no answer: what stands on screen is better. */
  const savedTracks = async (ids: readonly string[]) => {
    const tracks = await saved.tracks(ids);
    return tracks.length > 0 || ids.length === 0 ? tracks : null;
  };
  return {
    getTrackUrl: async (id, wish) =>
      (!wish?.converted && (await store.fileUrl("track", id))) || music.getTrackUrl(id, wish),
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
    getTracks: async (ids) =>
      (isOnline() ? null : await savedTracks(ids)) ??
      offlineOr(
        () => music.getTracks(ids),
        () => savedTracks(ids),
      ),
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

type LibraryParts = Parameters<typeof createMusicApi>[1] & { savedMedia: OfflineMedia };

/** The server's music, and what the device keeps of it for when the server is away. */
export const createMusicLibrary = (context: SourceContext, { savedMedia, ...parts }: LibraryParts) => {
  const server = createMusicApi(context, parts);
  const operations: MusicOperations = {
    ...server,
    ...withSavedMusic(server, { store: savedMedia, isOnline: context.isOnline }),
  };
  return { operations, ...createMusicToSave(server) };
};
