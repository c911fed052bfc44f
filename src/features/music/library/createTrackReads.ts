/*
 * Turns the server's songs into tracks and keeps them by id, so that asking for the same ids again
 * needs no request. The reads of songs note their start before they ask, and what comes back is
 * kept only while that start is still current. Asking by id takes what is known, waits for lists
 * that are about to bring the rest, and requests only what is missing after that.
 */
import type { Pictures } from "../../../catalog/mapping/pictures";
import type { JellyfinItem } from "../../../jellyfin/items";
import type { ItemsQuery } from "../../../jellyfin/library/ItemsQuery";
import { readAllPages } from "../../../jellyfin/library/readAllPages";
import { inChunks, unique } from "../../../lib/lists";
import type { Track } from "../../../source/contract/music";
import type { ReadStart, SourceContext } from "../../../source/SourceContext";
import { albumOrder } from "./albumOrder";
import type { Hearts } from "./createHearts";
import { MUSIC_FIELDS } from "./musicFields";
import { toTrack } from "./musicRecords";

const IDS_PER_REQUEST = 100;
const PAGE = 2000;
/**
 * Shared by the list of liked songs and their count, so that both are about the same songs.
 */
const LIKED = { includeItemTypes: "Audio", filters: "IsFavorite", isFavorite: true };

type TrackParts = { pictures: () => Pictures; hearts: Hearts };

/** Reads songs, and remembers them: queues and playlists ask for the same ones again. */
export const createTrackReads = (context: SourceContext, { pictures, hearts }: TrackParts) => {
  const known = context.keep(new Map<string, Track>(), "refresh");
  /** Lists on their way that bring songs along, with those that they held before. */
  const arriving = new Map<Promise<unknown>, readonly string[]>();

  const remember = (items: readonly JellyfinItem[], read: ReadStart): Track[] => {
    const addresses = pictures();
    const tracks = items.map((item) => toTrack(item, addresses));
    // An outdated answer still goes to its caller, but neither the known songs nor the hearts take
    // anything from it.
    if (!context.isCurrent(read)) return tracks;
    for (const track of tracks) {
      known.set(track.id, track);
      hearts.learn(track, read);
    }
    return tracks;
  };

  const readPage = (query: Omit<ItemsQuery, "userId">) => {
    const { userId } = context.session();
    // The query is spread last, so that albumTracks can replace the usual fields with its own,
    // which add Path.
    return context.client().getItems({ userId, fields: MUSIC_FIELDS, enableUserData: true, ...query });
  };
  const readAll = (query: Omit<ItemsQuery, "userId">) =>
    readAllPages(PAGE, (startIndex) => readPage({ ...query, limit: PAGE, startIndex }));

  const list = async (query: Omit<ItemsQuery, "userId">): Promise<Track[]> => {
    const read = context.startRead();
    return remember((await readPage(query)).Items, read);
  };

  return {
    remember,
    list,

    /** Reads a list that brings songs along, as it did before. */
    async withList<Songs>(read: Promise<Songs>, before: readonly string[] = []): Promise<Songs> {
      // Set before the first await, so that a getTracks called right after this finds the list on
      // its way.
      arriving.set(read, before);
      try {
        return await read;
      } finally {
        arriving.delete(read);
      }
    },

    async albumTracks(parentId: string): Promise<Track[]> {
      const read = context.startRead();
      const songs = await readAll({
        parentId,
        includeItemTypes: "Audio",
        fields: `${MUSIC_FIELDS},Path`,
        sortBy: "ParentIndexNumber,IndexNumber,SortName",
      });
      return remember(albumOrder(songs), read);
    },

    async likedTracks(): Promise<Track[]> {
      const read = context.startRead();
      return remember(await readAll({ ...LIKED, sortBy: "DateCreated", sortOrder: "Descending" }), read);
    },

    /** Without reading them. */
    async countLiked(): Promise<number> {
      const { TotalRecordCount = 0 } = await readPage({ ...LIKED, limit: 0 });
      return TotalRecordCount;
    },

    async getTracks(ids: readonly string[]): Promise<Track[]> {
      // After a change of the library, a playlist and its songs are asked for at the same time.
      const unknown = new Set(ids.filter((id) => !known.has(id)));
      // A list that is read for the first time has nothing in its before, so nobody waits for it.
      const lists = [...arriving].filter(([, before]) => before.some((id) => unknown.has(id)));
      // Settled, not all: if a list fails, its songs are simply requested below.
      await Promise.allSettled(lists.map(([read]) => read));
      const found = new Map<string, Track>();
      for (const id of ids) {
        const track = known.get(id);
        if (track) found.set(id, track);
      }
      // With 250 different songs missing, three requests follow one another, for 100, 100 and 50
      // ids.
      const missing = unique(ids).filter((id) => !found.has(id));
      for (const some of inChunks(missing, IDS_PER_REQUEST)) {
        const tracks = await list({ ids: some.join(","), limit: IDS_PER_REQUEST });
        for (const track of tracks) found.set(track.id, track);
      }
      // Goes by the ids asked for: order and duplicates stay, and an id without a song drops out.
      return ids.flatMap((id) => found.get(id) ?? []);
    },
  };
};

export type TrackReads = ReturnType<typeof createTrackReads>;
