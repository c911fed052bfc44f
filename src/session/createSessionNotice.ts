import type { PageStorage } from "../platform/storage/types";

const NOTICE_KEY = "velmoria:session-ended";

export const SESSION_ENDED_NOTICE = "Your session ended. Please sign in again.";

/** What the sign-in and profile screens say about the last session. In a browser it outlives a reload of the tab. */
export const createSessionNotice = (storage?: PageStorage) => {
  const listeners = new Set<() => void>();

  const read = () => {
    try {
      return storage?.getItem(NOTICE_KEY) ?? null;
    } catch {
      return null;
    }
  };
  let current = read();

  const keep = () => {
    try {
      if (current === null) storage?.removeItem(NOTICE_KEY);
      else storage?.setItem(NOTICE_KEY, current);
    } catch {} // it is still shown in this run
  };

  return {
    getSessionNotice: () => current,

    setSessionNotice: (notice: string | null) => {
      if (notice === current) return;
      current = notice;
      keep();
      for (const listener of [...listeners]) listener();
    },

    subscribeSessionNotice: (listener: () => void) => {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
};

export type SessionNotice = ReturnType<typeof createSessionNotice>;
