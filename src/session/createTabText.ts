import type { PageStorage } from "../platform/storage/types";

/** One text that a tab of the browser keeps through its reloads. Where it can't be kept, it reads as null. */
export const createTabText = (storage: PageStorage | undefined, key: string) => ({
  read: () => {
    try {
      return storage?.getItem(key) ?? null;
    } catch {
      return null;
    }
  },
  write: (text: string | null) => {
    try {
      if (text === null) storage?.removeItem(key);
      else storage?.setItem(key, text);
    } catch {}
  },
});
