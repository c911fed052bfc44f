import type { PageStorage } from "../platform/storage/types";

const NOTICE_KEY = "velmoria:session-ended";

export const SESSION_ENDED_NOTICE = "Your session ended. Please sign in again.";

/** Why the last session ended. In a browser it outlives a reload of the tab. */
export const createSessionNotice = (storage?: PageStorage) => {
  const read = () => {
    try {
      return storage?.getItem(NOTICE_KEY) ?? null;
    } catch {
      return null;
    }
  };
  let current = read();

  return {
    getSessionNotice: () => current,

    /** Set it before the session changes: that is what has the screens read it again. */
    setSessionNotice: (notice: string | null) => {
      if (notice === current) return;
      current = notice;
      try {
        if (notice === null) storage?.removeItem(NOTICE_KEY);
        else storage?.setItem(NOTICE_KEY, notice);
      } catch {} // it is still shown in this run
    },
  };
};
