import { fetchSound } from "../../../platform/audio/fetchSound";
import type { FetchedSound } from "../../../platform/audio/types";
import type { AudioQueueItem } from "../../../source/audio/AudioEngine";

/** A book's chapter or a mix may take hours, and as much memory. */
const LONGEST_SEC = 30 * 60;

type NextSound = {
  id: string;
  address: Promise<string | undefined>;
  fetching: AbortController;
  whole?: FetchedSound;
};

/** Has ready what plays next: first its address, then the whole song, so that a gap in the connection isn't heard. */
export const createNextSound = (addressOf: (item: AudioQueueItem) => Promise<string | undefined>) => {
  let next: NextSound | undefined;
  let playing: FetchedSound | undefined;

  return {
    prepare(item: AudioQueueItem) {
      if (next?.id === item.id) return;
      next?.fetching.abort();
      next?.whole?.release();
      const sound: NextSound = { id: item.id, address: addressOf(item), fetching: new AbortController() };
      next = sound;
      const fetchAll = async () => {
        const url = await sound.address;
        if (url && (item.durationSec ?? 0) <= LONGEST_SEC) sound.whole = await fetchSound(url, sound.fetching.signal);
      };
      fetchAll().catch(() => {});
    },
    /** Where this one's sound is, if it was prepared. What played before is no longer needed. */
    take(id: string): Promise<string | undefined> | undefined {
      playing?.release();
      const sound = next?.id === id ? next : undefined;
      playing = sound?.whole;
      if (!sound) return;
      sound.fetching.abort();
      next = undefined;
      return playing ? Promise.resolve(playing.url) : sound.address;
    },
  };
};
