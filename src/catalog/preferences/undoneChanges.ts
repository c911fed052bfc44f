/** What was saved, beside the latest values that the document held before. */
export type SavedChanges = Map<string, { before: unknown[]; value: unknown }>;

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/**
 * Changes that went back to what was there before them: another device had read the document earlier, and wrote it
 * later. A third value is that device's own choice, and stays.
 */
export const undoneChanges = <Entries extends object>(saved: SavedChanges, now: Entries): Partial<Entries> =>
  Object.fromEntries(
    [...saved].flatMap(([name, { before, value }]) => {
      const found = now[name as keyof Entries];
      return !isSame(found, value) && before.some((earlier) => isSame(earlier, found)) ? [[name, value]] : [];
    }),
  ) as Partial<Entries>;
