import type { Pictures } from "../../../catalog/mapping/pictures";
import { eachOnce } from "../../../jellyfin/library/eachOnce";
import { itemsOf } from "../../../jellyfin/library/itemsOf";
import { readAllPages } from "../../../jellyfin/library/readAllPages";
import { jsonInit } from "../../../jellyfin/request/jsonInit";
import { serverPath } from "../../../jellyfin/request/serverPath";
import { createQueue } from "../../../lib/createQueue";
import { createSharedReads } from "../../../lib/createSharedReads";
import { isGone } from "../../../lib/isGone";
import { unique } from "../../../lib/lists";
import { mapInLanes } from "../../../lib/mapInLanes";
import { refused } from "../../../lib/refused";
import type { MusicOperations, Playlist } from "../../../source/contract/music";
import type { SourceContext } from "../../../source/SourceContext";
import type { Hearts } from "./createHearts";
import type { TrackReads } from "./createTrackReads";
import { MUSIC_FIELDS } from "./musicFields";
import { toPlaylist } from "./musicRecords";

const LISTS_PAGE = 2000;
/** Of so many, the server is asked which ones the user may change. Hundreds would keep it busy for a minute. */
const MOST_RIGHTS = 20;
const ASKED_AT_ONCE = 4;
const COVERS = 4;
const TRACKS_WITH_COVERS = 12;

/** Among hundreds of playlists, other people's are offered as well. */
const notYours = (error: { status?: number }) => {
  throw error.status === 403 ? refused("This playlist is somebody else's.", 403) : error;
};

const placesOf = (ids: readonly string[], id: string) => ids.flatMap((one, place) => (one === id ? [place] : []));

type PlaylistParts = { pictures: () => Pictures; tracks: TrackReads; hearts: Hearts; userName: () => string | null };

type PlaylistOperations = Pick<
  MusicOperations,
  "getPlaylist" | "getOwnPlaylists" | "createPlaylist" | "addToPlaylist" | "removeFromPlaylist"
>;

/** The server's playlists, and Liked Songs, which the hearts of songs make up. */
export const createPlaylists = (context: SourceContext, { pictures, tracks, hearts, userName }: PlaylistParts) => {
  /** The songs of each playlist as they were read last. */
  const lists = context.keep(new Map<string, readonly string[]>());
  /** The places of a list that have been emptied since it was read. */
  const emptied = new WeakMap<readonly string[], Set<number>>();
  /** A playlist that is read and written back would undo what changes it meanwhile. */
  const inTurn = createQueue();
  const rights = context.keep(createSharedReads<boolean>({ keepMs: Number.POSITIVE_INFINITY }), "refresh");

  /** Whether the user may change a playlist. Other people's are listed, too, and may be shared. */
  const canEdit = (playlistId: string) =>
    rights
      .join(playlistId, async () => {
        const { userId } = context.session();
        const path = serverPath`/Playlists/${playlistId}/Users/${userId}`;
        try {
          return (await context.client().request<{ CanEdit?: boolean }>(path)).CanEdit ?? false;
        } catch (error) {
          if (isGone(error)) return false;
          throw error;
        }
      })
      .catch(() => false);

  const likedSongs = (songs: Pick<Playlist, "trackIds" | "songCount">): Playlist => ({
    id: "liked",
    name: "Liked Songs",
    description: "Every song you've hearted.",
    ...songs,
    covers: [],
    owner: userName() ?? "You",
    kind: "liked",
    canEdit: true,
  });

  /** How many songs a playlist has. Servers tell it only of those that begin with one. */
  const countSongs = async (parentId: string) => {
    const { userId } = context.session();
    const songs = { userId, parentId, includeItemTypes: "Audio", limit: 1, fields: "" };
    return (await context.client().getItems(songs)).TotalRecordCount ?? 0;
  };

  const listPlaylists = async (searchTerm?: string): Promise<Playlist[]> => {
    const { userId } = context.session();
    const addresses = pictures();
    const lists = await readAllPages(LISTS_PAGE, (startIndex) =>
      context.client().getItems({
        userId,
        includeItemTypes: "Playlist",
        searchTerm,
        sortBy: "SortName",
        fields: `${MUSIC_FIELDS},Overview`,
        limit: LISTS_PAGE,
        startIndex,
      }),
    );
    const counted = await mapInLanes(ASKED_AT_ONCE, eachOnce(lists), async (item) =>
      item.MediaType === "Audio" ? item : { ...item, ChildCount: await countSongs(item.Id).catch(() => 0) },
    );
    return counted
      .filter(({ MediaType, ChildCount }) => MediaType !== "Video" || ChildCount)
      .map((item) => toPlaylist(item, addresses));
  };

  const getPlaylist = async (playlistId: string): Promise<Playlist> => {
    if (playlistId === "liked") return likedSongs({ trackIds: (await tracks.likedTracks()).map(({ id }) => id) });
    const { userId } = context.session();
    const client = context.client();
    const read = context.startRead();
    // All at once: for each part of a playlist, the server goes through the whole of it.
    const readSongs = async () => {
      const entries = itemsOf(await client.getPlaylistItems(userId, playlistId, { fields: MUSIC_FIELDS }));
      return tracks.remember(
        entries.filter(({ Type }) => Type === "Audio"),
        read,
      );
    };
    const [item, songs, isOwn] = await Promise.all([
      client.getItem(playlistId, userId),
      tracks.withList(readSongs(), lists.get(playlistId)),
      canEdit(playlistId),
    ]);
    const trackIds = songs.map(({ id }) => id);
    if (context.isCurrent(read)) lists.set(playlistId, trackIds);
    const covers = unique(songs.slice(0, TRACKS_WITH_COVERS).map(({ cover }) => cover)).filter(Boolean);
    return {
      ...toPlaylist(item, pictures()),
      trackIds,
      covers: covers.slice(0, COVERS),
      canEdit: isOwn,
    };
  };

  const changed = (playlistId: string) => context.emit("music:playlists", `music:playlist:${playlistId}`);

  const operations: PlaylistOperations = {
    getPlaylist,

    async getOwnPlaylists() {
      const all = await listPlaylists();
      if (all.length > MOST_RIGHTS) return all;
      const own = await mapInLanes(ASKED_AT_ONCE, all, ({ id }) => canEdit(id));
      return all.filter((_, place) => own[place]);
    },

    async createPlaylist(name, trackIds = []) {
      const { userId } = context.session();
      const ids = [...trackIds];
      const { Id } = await context.client().createPlaylist({ userId, name, ids, mediaType: "Audio" });
      context.emit("music:playlists");
      return { id: Id, name, description: "", trackIds: ids, covers: [], owner: "", kind: "user", canEdit: true };
    },

    async addToPlaylist(playlistId, trackIds) {
      if (playlistId === "liked") {
        await Promise.all(trackIds.map((id) => hearts.change(id, true)));
        return;
      }
      const { userId } = context.session();
      const ids = [...trackIds];
      // Also after a failure: the server may have added them, and only its answer got lost.
      await inTurn(() => context.client().addToPlaylist({ userId, playlistId, ids }))
        .finally(() => changed(playlistId))
        .catch(notYours);
    },

    async removeFromPlaylist(playlistId, trackId, place, list = lists.get(playlistId)) {
      if (playlistId === "liked") return hearts.change(trackId, false);
      const client = context.client();
      const path = serverPath`/Playlists/${playlistId}`;
      const gone = (list && emptied.get(list)) ?? new Set();
      if (list) emptied.set(list, gone);
      const remove = async () => {
        const { ItemIds: held = [] } = await client.request<{ ItemIds?: string[] }>(path);
        const copies = placesOf(held, trackId);
        const listed = list ? placesOf(list, trackId).filter((at) => !gone.has(at)) : copies;
        const chosen = place ?? listed.at(-1) ?? -1;
        const copy = copies[listed.indexOf(chosen)];
        // Whoever presses again before the list is shown anew means the copy that has gone.
        if (copy === undefined || copies.length < listed.length) return;
        // The server names an entry by its song, so that removing it removes every copy.
        if (copies.length > 1)
          await client.request(path, jsonInit({ Ids: held.toSpliced(copy, 1) }), undefined, "text");
        else await client.removeFromPlaylist({ playlistId, entryIds: [trackId] });
        gone.add(chosen);
      };
      await inTurn(remove).finally(() => changed(playlistId));
    },
  };
  return {
    operations,
    named: listPlaylists,
    /** As the home shows them: Liked Songs first, and none with its songs. */
    async getLists(): Promise<Playlist[]> {
      const [songCount, all] = await Promise.all([tracks.countLiked(), listPlaylists()]);
      return [likedSongs({ trackIds: [], songCount }), ...all];
    },
  };
};
