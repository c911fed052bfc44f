import { useSyncExternalStore } from "react";
import type { Playhead } from "./PlayerState";

/** What `read` tells of the playhead's place. Whoever asks is drawn anew only when that is something else. */
export const useAtPlayhead = <T>({ sec, onMove }: Playhead, read: (sec: number) => T): T => {
  const look = () => read(sec());
  return useSyncExternalStore(onMove, look, look);
};
