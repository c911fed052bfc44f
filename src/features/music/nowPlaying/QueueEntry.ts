import type { AudioQueueItem } from "../../../source/audio/AudioEngine";

export type QueueEntry = {
  /** The row's own, whichever song stands there: what has the focus keeps it when songs come and go. */
  id: string;
  item: AudioQueueItem;
  /** In the whole queue. */
  place: number;
  isFirst: boolean;
  isLast: boolean;
};
