/*
 * Keeps the playlists on the shelf and works out Liked Songs from the hearts of the tracks. The id
 * "liked" is a special case in reading, adding and removing: it leads to setTrackFavorite, while
 * other ids lead to a playlist on the shelf. Changes to those build a new playlist object and pass
 * it to keep, which stores it and emits "music".
 */
import type { MusicOperations, Playlist } from "../../source/contract/music";
import type { DemoFrame } from "../frame/DemoFrame";
import { coversOf } from "./coversOf";
import type { SongShelf } from "./createSongShelf";

type PlaylistOperations = Pick<
  MusicOperations,
  "getPlaylist" | "getOwnPlaylists" | "createPlaylist" | "addToPlaylist" | "removeFromPlaylist"
>;

/** The demo's playlists, and Liked Songs, which the hearts of songs make up. */
export const createMockPlaylists = (
  { session, respond, emit }: DemoFrame,
  shelf: SongShelf,
  setTrackFavorite: MusicOperations["setTrackFavorite"],
) => {
  // The name is read anew at each call, so it follows the session; without one it is "You".
  const owner = () => session()?.userName ?? "You";

  // This list isn't stored: each read filters the tracks as they are now, so its order is that of
  // the albums and not that in which hearts were given.
  const liked = (): Playlist => ({
    id: "liked",
    name: "Liked Songs",
    description: "Every song you've hearted.",
    trackIds: shelf
      .tracks()
      .filter(({ favorite }) => favorite)
      .map(({ id }) => id),
    covers: [],
    owner: owner(),
    kind: "liked",
    canEdit: true,
  });

  // The playlist is stored before the event goes out, so a listener that reads at once finds the
  // new state.
  const keep = (playlist: Playlist) => {
    shelf.playlists[playlist.id] = playlist;
    emit("music");
    return playlist;
  };
  // Looking up the covers also checks the songs: shelf.track throws for an unknown id, and since
  // this runs before keep, nothing is stored then.
  const withSongs = (playlist: Playlist, trackIds: readonly string[]): Playlist => ({
    ...playlist,
    trackIds: [...trackIds],
    covers: coversOf(trackIds.map(shelf.track)),
  });

  const operations: PlaylistOperations = {
    getPlaylist: async (id) => respond(id === "liked" ? liked() : shelf.playlist(id)),
    getOwnPlaylists: async () => respond(Object.values(shelf.playlists).filter(({ canEdit }) => canEdit)),

    async createPlaylist(name, trackIds = []) {
      const id = `pl-${Date.now()}`;
      const empty = { id, name, description: "", trackIds: [], covers: [], owner: owner(), canEdit: true };
      return respond(keep(withSongs({ ...empty, kind: "user" }, trackIds)));
    },

    async addToPlaylist(id, trackIds) {
      if (id === "liked") {
        // One unknown song rejects its own promise without stopping the others or the call.
        await Promise.allSettled(trackIds.map((trackId) => setTrackFavorite(trackId, true)));
        return;
      }
      const playlist = shelf.playlist(id);
      const added = trackIds.filter((trackId) => !playlist.trackIds.includes(trackId));
      keep(withSongs(playlist, [...playlist.trackIds, ...added]));
    },

    async removeFromPlaylist(id, trackId, place) {
      if (id === "liked") return setTrackFavorite(trackId, false);
      const playlist = shelf.playlist(id);
      const { trackIds } = playlist;
      // Without a place the last copy goes: for a, b, a and the song a that is index 2.
      const at = place ?? trackIds.lastIndexOf(trackId);
      // Song and index must both match, so a place that holds another song removes nothing.
      keep({ ...playlist, trackIds: trackIds.filter((id, index) => id !== trackId || index !== at) });
    },
  };
  return { operations, all: () => [liked(), ...Object.values(shelf.playlists)] };
};
