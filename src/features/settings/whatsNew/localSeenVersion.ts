/*
 * Keeps the seen version in the page's storage. It sets no `onServer`, so a missing value makes
 * `checkSeenVersion` start from the running release.
 */
import { pageStorage } from "../../../platform/storage/pageStorage";
import type { SeenVersionStore } from "../../../source/contract/seenVersion";
import { SEEN_VERSION_KEY } from "./serverSeenVersion";

/** Kept by the device, for a library without a server. */
export const localSeenVersion = (storage = pageStorage): SeenVersionStore => {
  const open = () => {
    const opened = storage();
    if (!opened) throw new Error("No storage");
    return opened;
  };
  // Calling `open` inside async functions turns missing storage into a rejection.
  return {
    read: async () => open().getItem(SEEN_VERSION_KEY) ?? undefined,
    write: async (version) => open().setItem(SEEN_VERSION_KEY, version),
  };
};
