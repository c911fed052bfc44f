import { create } from "zustand";
import { createJSONStorage, persist, type StateStorage } from "zustand/middleware";
import type { StreamingQuality } from "../source/contract/settings";
import { isStreamingQuality } from "../source/streamingQuality";

type QualityChoice = { quality?: StreamingQuality; setQuality(quality: StreamingQuality): void };

/** The streaming quality chosen on this device, for every title. */
export const createQualityStore = (storage: StateStorage) => {
  let finish = () => {};
  const loaded = new Promise<void>((resolve) => {
    finish = resolve;
  });

  const useStore = create<QualityChoice>()(
    persist((set) => ({ setQuality: (quality) => set({ quality }) }), {
      name: "velmoria-streaming-quality",
      version: 1,
      storage: createJSONStorage(() => forgiving(storage)),
      partialize: ({ quality }) => ({ quality }),
      merge(stored, current) {
        const quality = (stored as Partial<QualityChoice> | undefined)?.quality;
        return isStreamingQuality(quality) ? { ...current, quality } : current;
      },
      // Called after a failed read, too: the player waits for this.
      onRehydrateStorage: () => finish,
    }),
  );
  return { useStore, loaded };
};

/** A choice that can't be written still holds until the app ends. */
const forgiving = (storage: StateStorage): StateStorage => ({
  getItem: (key) => storage.getItem(key),
  removeItem: (key) => storage.removeItem(key),
  async setItem(key, text) {
    try {
      await storage.setItem(key, text);
    } catch {}
  },
});
