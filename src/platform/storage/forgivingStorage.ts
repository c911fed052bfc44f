import type { StateStorage } from "zustand/middleware";

/** For choices that still hold until the app ends when they can't be written. */
export const forgivingStorage = (storage: StateStorage): StateStorage => ({
  getItem: (key) => storage.getItem(key),
  removeItem: (key) => storage.removeItem(key),
  async setItem(key, text) {
    try {
      await storage.setItem(key, text);
    } catch {}
  },
});
