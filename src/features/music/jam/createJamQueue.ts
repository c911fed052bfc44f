import type { AudioQueueItem } from "../../../navigation/audio/AudioEngine";
import type { Jam } from "../../../source/contract/jam";
import type { Track } from "../../../source/contract/music";
import type { Source } from "../../../source/contract/Source";
import { trackItem } from "../queueItems";

type JamQueue = {
  items: AudioQueueItem[];
  /** The place of the group's song among `items`; -1 while it isn't known here. */
  index: number;
};

/** The group's queue as this user sees it: without the songs that their libraries don't hold. */
export const createJamQueue = (source: Pick<Source, "getTracks" | "getTrackUrl">, onKnown: () => void) => {
  const tracks = new Map<string, Track>();
  /** Asked for by the present record; the next one asks for what is missing again. */
  let asked: Jam | null = null;
  let requests = 0;

  const toItem = (jam: Jam, { entryId, trackId, addedBy }: Jam["queue"][number]): AudioQueueItem[] => {
    const track = tracks.get(trackId);
    const member = jam.members.find(({ id }) => id === addedBy);
    if (!track) return [];
    return [
      {
        ...trackItem(track, () => source.getTrackUrl(trackId)),
        id: entryId,
        entryId,
        ...(member && { addedBy: { name: member.name, color: member.color, isMe: member.isMe } }),
      },
    ];
  };

  return {
    view(jam: Jam): JamQueue {
      const playing = jam.queue[jam.index]?.entryId;
      const items = jam.queue.flatMap((entry) => toItem(jam, entry));
      return { items, index: items.findIndex(({ entryId }) => entryId === playing) };
    },

    /** Whether the group's song is one that this device can't get. */
    isMissing(jam: Jam) {
      const entry = jam.queue[jam.index];
      return !!entry && requests === 0 && asked === jam && !tracks.has(entry.trackId);
    },

    async learn(jam: Jam) {
      if (asked === jam) return;
      asked = jam;
      const missing = [...new Set(jam.queue.map(({ trackId }) => trackId))].filter((id) => !tracks.has(id));
      if (!missing.length) return;
      requests += 1;
      try {
        for (const track of await source.getTracks(missing)) tracks.set(track.id, track);
      } catch {
        // The next change of the Jam asks again.
      }
      requests -= 1;
      onKnown();
    },
  };
};
