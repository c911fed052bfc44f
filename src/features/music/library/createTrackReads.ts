import type { Pictures } from "../../../catalog/mapping/pictures";
import type { JellyfinItem } from "../../../jellyfin/items";
import type { ItemsQuery } from "../../../jellyfin/library/ItemsQuery";
import { inChunks, unique } from "../../../lib/lists";
import type { Track } from "../../../source/contract/music";
import type { ReadStart, SourceContext } from "../../../source/SourceContext";
import { MUSIC_FIELDS } from "./musicFields";
import { toTrack } from "./musicRecords";

const IDS_PER_REQUEST = 100;
const ALBUM_LIMIT = 500;

/** Reads songs, and remembers them: queues and playlists ask for the same ones again. */
export const createTrackReads = (context: SourceContext, pictures: () => Pictures) => {
  const known = context.keep(new Map<string, Track>(), "refresh");

  const remember = (items: readonly JellyfinItem[], read: ReadStart): Track[] => {
    const addresses = pictures();
    const tracks = items.map((item) => toTrack(item, addresses));
    if (context.isCurrent(read)) for (const track of tracks) known.set(track.id, track);
    return tracks;
  };

  const list = async (query: Omit<ItemsQuery, "userId">): Promise<Track[]> => {
    const read = context.startRead();
    const { userId } = context.session();
    const page = await context.client().getItems({ userId, fields: MUSIC_FIELDS, enableUserData: true, ...query });
    return remember(page.Items, read);
  };

  return {
    remember,
    list,

    albumTracks: (albumId: string) =>
      list({
        parentId: albumId,
        includeItemTypes: "Audio",
        limit: ALBUM_LIMIT,
        sortBy: "ParentIndexNumber,IndexNumber,SortName",
      }),

    async getTracks(ids: readonly string[]): Promise<Track[]> {
      const found = new Map<string, Track>();
      for (const id of ids) {
        const track = known.get(id);
        if (track) found.set(id, track);
      }
      const missing = unique(ids).filter((id) => !found.has(id));
      for (const some of inChunks(missing, IDS_PER_REQUEST)) {
        const tracks = await list({ ids: some.join(","), limit: IDS_PER_REQUEST });
        for (const track of tracks) found.set(track.id, track);
      }
      return ids.flatMap((id) => found.get(id) ?? []);
    },

    noteFavorite(trackId: string, favorite: boolean) {
      const track = known.get(trackId);
      if (track) known.set(trackId, { ...track, favorite });
    },
  };
};

export type TrackReads = ReturnType<typeof createTrackReads>;
