import type { StorageInfo } from "../../../source/contract/downloads";

export const CELLS = 20;

/** How many of the meter's cells the app has, and how many everything else. */
export const storageCells = (storage: Pick<StorageInfo, "usedByAppGb" | "usedByOtherGb" | "freeGb"> | undefined) => {
  const { usedByAppGb = 0, usedByOtherGb = 0, freeGb = 0 } = storage ?? {};
  const total = usedByAppGb + usedByOtherGb + freeGb;
  if (total <= 0) return { app: 0, other: 0 };
  return {
    app: Math.max(1, Math.round((usedByAppGb / total) * CELLS)),
    other: Math.round((usedByOtherGb / total) * CELLS),
  };
};
