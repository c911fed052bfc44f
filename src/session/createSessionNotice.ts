import type { PageStorage } from "../platform/storage/types";
import { createTabText } from "./createTabText";

export const SESSION_ENDED_NOTICE = "Your session ended. Please sign in again.";

/** Why the last session ended. In a browser it outlives a reload of the tab. */
export const createSessionNotice = (storage?: PageStorage) => {
  const stored = createTabText(storage, "velmoria:session-ended");
  let current = stored.read();
  return {
    getSessionNotice: () => current,
    /** Set it before the session changes: that is what has the screens read it again. */
    setSessionNotice: (notice: string | null) => {
      if (notice === current) return;
      current = notice;
      stored.write(notice);
    },
  };
};
