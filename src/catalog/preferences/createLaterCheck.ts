import type { createQueue } from "../../lib/createQueue";
import type { SavedChanges } from "./undoneChanges";

/** Longer than another device takes from reading a document to writing it. */
const CHECK_AFTER_MS = 1500;
/** A game may save every second, and the other device may have read any of these. */
const KEPT_VALUES = 8;

/**
 * The server's documents have no versions: of two devices that save one at once, the later undoes what the other changed.
 * So what was saved is looked for once more, in the document's `queue`.
 */
export const createLaterCheck = (queue: ReturnType<typeof createQueue>) => {
  let saved: SavedChanges = new Map();
  let latest: ReturnType<typeof setTimeout> | undefined;

  return <Entries extends object>(
    before: Entries,
    changes: Partial<Entries>,
    check: (saved: SavedChanges) => Promise<void>,
  ) => {
    for (const [name, value] of Object.entries(changes)) {
      const earlier = saved.get(name)?.before ?? [];
      saved.set(name, { before: [...earlier, before[name as keyof Entries]].slice(-KEPT_VALUES), value });
    }
    clearTimeout(latest);
    const timer = setTimeout(() => {
      const run = async () => {
        // A save that was still on its way has brought a later check.
        if (timer !== latest) return;
        const toCheck = saved;
        saved = new Map();
        await check(toCheck);
      };
      queue(run).catch(() => {});
    }, CHECK_AFTER_MS);
    latest = timer;
  };
};
