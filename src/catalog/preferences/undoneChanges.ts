import type { Settings } from "../../source/contract/settings";

/** What was saved, beside what the document held before. */
export type SavedChanges = Map<string, { before: unknown; value: unknown }>;

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/**
 * Changes that went back to what was there before them: another device had read the document earlier, and wrote it
 * later. A third value is that device's own choice, and stays.
 */
export const undoneChanges = (saved: SavedChanges, now: Settings): Partial<Settings> =>
  Object.fromEntries(
    [...saved].flatMap(([name, { before, value }]) => {
      const found = now[name as keyof Settings];
      return !isSame(found, value) && isSame(found, before) ? [[name, value]] : [];
    }),
  );
