import { create } from "zustand";
import { createJSONStorage, persist, type StateStorage } from "zustand/middleware";
import { forgivingStorage } from "../../platform/storage/forgivingStorage";
import { TV_SAFE_AREA, tvSafeArea } from "./tvMetrics";

type TvEdge = { edge: number; setEdge: (x: number) => void };

/** The safe area's horizontal edge, kept on the device so that it is known before the first screen is drawn. */
export const createTvEdgeStore = (storage: StateStorage) => {
  let finish = () => {};
  const loaded = new Promise<void>((resolve) => {
    finish = resolve;
  });

  const useStore = create<TvEdge>()(
    persist(
      (set) => ({
        edge: TV_SAFE_AREA.x,
        setEdge: (x) => set({ edge: tvSafeArea(x).x }),
      }),
      {
        name: "velmoria-tv-edge",
        version: 1,
        storage: createJSONStorage(() => forgivingStorage(storage)),
        partialize: ({ edge }) => ({ edge }),
        merge: (stored, current) => ({ ...current, edge: tvSafeArea((stored as Partial<TvEdge> | undefined)?.edge).x }),
        // Called after a failed read, too: start-up waits for this.
        onRehydrateStorage: () => finish,
      },
    ),
  );

  return { useStore, loaded };
};
