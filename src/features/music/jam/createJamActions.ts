import type { AudioQueueItem } from "../../../navigation/audio/AudioEngine";
import type { Jam, JamPlayback } from "../../../source/contract/jam";
import type { Source } from "../../../source/contract/Source";

type JamSource = Pick<Source, "jamAdd" | "jamRemove" | "jamPlayback">;

const trackIds = (items: readonly AudioQueueItem[]) => items.flatMap(({ trackId }) => trackId ?? []);

const placeOf = (jam: Jam, item: AudioQueueItem) => jam.queue.findIndex(({ entryId }) => entryId === item.entryId);

/** What the player's keys ask of a group. Its answer comes with the next change of the Jam. */
export const createJamActions = (source: JamSource, notify: (text: string) => void) => {
  const ask = async (wanted: JamPlayback) => {
    try {
      await source.jamPlayback(wanted);
    } catch {
      notify("The Jam couldn't be reached. Try again.");
    }
  };

  const add = async (items: readonly AudioQueueItem[], next: boolean) => {
    const ids = trackIds(items);
    if (!ids.length) return false;
    try {
      await source.jamAdd(ids, next);
      return true;
    } catch {
      notify("The songs couldn't be added to the Jam.");
      return false;
    }
  };

  return {
    ask,
    add,
    /** Adds the songs behind the playing one, and goes on to them. */
    async playNow(jam: Jam, items: readonly AudioQueueItem[]) {
      const isAdded = await add(items, true);
      // An empty Jam begins with them by itself.
      if (isAdded && jam.queue.length) await ask({ index: jam.index + 1, playing: true, positionSec: 0 });
    },
    async remove(item: AudioQueueItem | undefined) {
      if (item?.entryId) await source.jamRemove(item.entryId).catch(() => notify("The song couldn't be removed."));
    },
    async jump(jam: Jam, item: AudioQueueItem | undefined) {
      if (item) await ask({ index: placeOf(jam, item), playing: true, positionSec: 0 });
    },
    /** Every device in the group notices the end of a song, and only one may move it on. */
    async ended(jam: Jam, item: AudioQueueItem | null, repeat: boolean) {
      if (!item?.entryId) return;
      const isLast = placeOf(jam, item) === jam.queue.length - 1;
      if (!isLast) await ask({ ended: item.entryId });
      else await ask(repeat ? { index: 0, playing: true, positionSec: 0 } : { playing: false });
    },
  };
};
