/*
 * Makes a store that keeps the chosen quality in the given storage, and a promise that resolves
 * once the stored one has been read or that has failed. Await `loaded` before taking an undefined
 * `quality` for no choice.
 */
import { create } from "zustand";
import { createJSONStorage, persist, type StateStorage } from "zustand/middleware";
import { forgivingStorage } from "../../platform/storage/forgivingStorage";
import type { StreamingQuality } from "../contract/settings";
import { isStreamingQuality } from "../streamingQuality";

type QualityChoice = { quality?: StreamingQuality; setQuality(quality: StreamingQuality): void };

/** The streaming quality chosen on this device, for every title. */
export const createQualityStore = (storage: StateStorage) => {
  // The promise runs its callback at once, so `finish` is the real resolver before `persist`
  // starts reading.
  let finish = () => {};
  const loaded = new Promise<void>((resolve) => {
    finish = resolve;
  });

  const useStore = create<QualityChoice>()(
    persist((set) => ({ setQuality: (quality) => set({ quality }) }), {
      name: "velmoria-streaming-quality",
      version: 1,
      storage: createJSONStorage(() => forgivingStorage(storage)),
      partialize: ({ quality }) => ({ quality }),
      merge(stored, current) {
        const quality = (stored as Partial<QualityChoice> | undefined)?.quality;
        // A stored value that isn't a known quality is dropped, and the state stays as it was.
        return isStreamingQuality(quality) ? { ...current, quality } : current;
      },
      // Called after a failed read, too: the player waits for this.
      onRehydrateStorage: () => finish,
    }),
  );
  return { useStore, loaded };
};
