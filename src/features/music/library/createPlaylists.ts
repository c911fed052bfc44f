import type { Pictures } from "../../../catalog/mapping/pictures";
import { jsonInit } from "../../../jellyfin/request/jsonInit";
import { serverPath } from "../../../jellyfin/request/serverPath";
import { unique } from "../../../lib/lists";
import type { MusicOperations, Playlist, Track } from "../../../source/contract/music";
import type { SourceContext } from "../../../source/SourceContext";
import type { TrackReads } from "./createTrackReads";
import { MUSIC_FIELDS } from "./musicFields";
import { toPlaylist } from "./musicRecords";
import { copiesBefore, withoutCopy } from "./withoutCopy";

const ENTRIES_LIMIT = 1000;
const LIKED_LIMIT = 500;
const COVERS = 4;
const TRACKS_WITH_COVERS = 12;

type PlaylistParts = {
  pictures: () => Pictures;
  tracks: TrackReads;
  userName: () => string | null;
  setTrackFavorite: MusicOperations["setTrackFavorite"];
};

type PlaylistOperations = Pick<
  MusicOperations,
  "getPlaylist" | "createPlaylist" | "addToPlaylist" | "removeFromPlaylist"
>;

/** The server's playlists, and Liked Songs, which the hearts of songs make up. */
export const createPlaylists = (
  context: SourceContext,
  { pictures, tracks, userName, setTrackFavorite }: PlaylistParts,
) => {
  /** The songs of each playlist as screens have them. */
  const shown = context.keep(new Map<string, string[]>());

  const likedSongs = (liked: readonly Track[]): Playlist => ({
    id: "liked",
    name: "Liked Songs",
    description: "Every song you've hearted.",
    trackIds: liked.map(({ id }) => id),
    covers: [],
    owner: userName() ?? "You",
    kind: "liked",
    canEdit: true,
  });

  const getLikedSongs = async () =>
    likedSongs(
      await tracks.list({
        includeItemTypes: "Audio",
        filters: "IsFavorite",
        isFavorite: true,
        limit: LIKED_LIMIT,
        sortBy: "DateCreated",
        sortOrder: "Descending",
      }),
    );

  const getPlaylist = async (playlistId: string): Promise<Playlist> => {
    if (playlistId === "liked") return getLikedSongs();
    const { userId } = context.session();
    const client = context.client();
    const read = context.startRead();
    const [item, entries, canEdit] = await Promise.all([
      client.getItem(playlistId, userId),
      client.getPlaylistItems(userId, playlistId, { limit: ENTRIES_LIMIT, fields: MUSIC_FIELDS }),
      client.request<{ CanEdit?: boolean }>(serverPath`/Playlists/${playlistId}/Users/${userId}`).then(
        ({ CanEdit = false }) => CanEdit,
        () => false,
      ),
    ]);
    const songs = tracks.remember(
      entries.Items.filter(({ Type }) => Type === "Audio"),
      read,
    );
    const trackIds = songs.map(({ id }) => id);
    if (context.isCurrent(read)) shown.set(playlistId, trackIds);
    const covers = unique(songs.slice(0, TRACKS_WITH_COVERS).map(({ cover }) => cover)).filter(Boolean);
    return {
      ...toPlaylist(item, pictures()),
      trackIds,
      covers: covers.slice(0, COVERS),
      canEdit,
    };
  };

  const operations: PlaylistOperations = {
    getPlaylist,

    async createPlaylist(name, trackIds = []) {
      const { userId } = context.session();
      const ids = [...trackIds];
      const { Id } = await context.client().createPlaylist({ userId, name, ids, mediaType: "Audio" });
      context.emit("music");
      return { id: Id, name, description: "", trackIds: ids, covers: [], owner: "", kind: "user", canEdit: true };
    },

    async addToPlaylist(playlistId, trackIds) {
      if (playlistId === "liked") {
        await Promise.all(trackIds.map((id) => setTrackFavorite(id, true)));
        return;
      }
      const { userId } = context.session();
      await context.client().addToPlaylist({ userId, playlistId, ids: [...trackIds] });
      context.emit("music");
    },

    async removeFromPlaylist(playlistId, trackId, place) {
      if (playlistId === "liked") return setTrackFavorite(trackId, false);
      const client = context.client();
      const path = serverPath`/Playlists/${playlistId}`;
      const { ItemIds: held = [] } = await client.request<{ ItemIds?: string[] }>(path);
      const rest = withoutCopy(held, trackId, copiesBefore(shown.get(playlistId) ?? held, trackId, place));
      if (!rest) return;
      // The server names an entry by its song, so that removing it removes every copy.
      if (rest.includes(trackId)) await client.request(path, jsonInit({ Ids: rest }), undefined, "text");
      else await client.removeFromPlaylist({ playlistId, entryIds: [trackId] });
      context.emit("music");
    },
  };
  return { operations, likedSongs, getLikedSongs };
};
