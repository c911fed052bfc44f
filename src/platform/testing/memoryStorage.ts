/*
 * Keeps texts in a map behind promises. `texts` and `broken` are handed out as the live objects,
 * so a test can inspect what was written or flip a flag midway, and the next `getItem` or
 * `setItem` obeys it.
 */
import type { DeviceStorage } from "../storage/types";

/** A device's storage for tests; `broken` makes reading or writing fail. */
export const memoryStorage = (entries: Record<string, string> = {}) => {
  const texts = new Map(Object.entries(entries));
  const broken = { reading: false, writing: false };
  // Called inside async functions, so the throw reaches the caller as a rejected promise.
  const failing = (isBroken: boolean) => {
    if (isBroken) throw new RangeError("secret-token");
  };
  const storage: DeviceStorage = {
    getItem: async (key) => {
      failing(broken.reading);
      return texts.get(key) ?? null;
    },
    setItem: async (key, text) => {
      // Checked before the map is touched, so a failed write leaves the former text.
      failing(broken.writing);
      texts.set(key, text);
    },
    removeItem: async (key) => {
      failing(broken.writing);
      texts.delete(key);
    },
    getAllKeys: async () => {
      failing(broken.reading);
      return [...texts.keys()];
    },
    getMany: async (keys) => Object.fromEntries(keys.map((key) => [key, texts.get(key) ?? null])),
  };
  return { ...storage, texts, broken };
};
