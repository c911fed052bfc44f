import type { SeenVersionStore } from "../../../source/contract/seenVersion";
import { notesSince } from "./allNotes";
import { compareVersions, isRelease } from "./compareVersions";

/** Before this release nothing was kept, so whoever runs an older one is taken to come from the one named below. */
const TRACKED_FROM = "0.25.0";
const FIRST_TRACKED_BEFORE = "0.23.3";

const hasUnseenNotes = async (store: SeenVersionStore, current: string) => {
  const stored = await store.read();
  if (stored !== undefined) return notesSince(stored, current).length > 0;
  const isOld = store.onServer && compareVersions(current, TRACKED_FROM) < 0;
  const first = isOld ? FIRST_TRACKED_BEFORE : current;
  await store.write(first).catch(() => {});
  return notesSince(first, current).length > 0;
};

/** Whether there are notes to show that the user hasn't seen. Whoever is new begins with the release that runs. */
export const checkSeenVersion = async (store: SeenVersionStore, version: string) => ({
  show: isRelease(version) && (await hasUnseenNotes(store, version).catch(() => false)),
  version,
});

/** Notes that the user has seen. An older release, after a step back, doesn't undo that. */
export const markSeen = async (store: SeenVersionStore, version: string) => {
  if (!isRelease(version)) return;
  try {
    const stored = await store.read();
    const isNewer = stored !== undefined && isRelease(stored) && compareVersions(stored, version) >= 0;
    if (!isNewer) await store.write(version);
  } catch {
    // The notes are offered again at the next start.
  }
};
