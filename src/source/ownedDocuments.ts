import type { PageStorage } from "../platform/storage/types";

export const RECENT_SEARCHES_KEY = "velmoria-next-recent-searches";
export const BOOK_PROGRESS_KEY = "velmoria-next-book-progress";
/** Holds the places of several users. */
export const BOOK_PLACES_KEY = "velmoria-book-places";
/** Names the user of whose libraries it tells. */
export const ANIME_CHECK_KEY = "velmoria:anime-check";
/** Holds the reports of several users. */
export const PENDING_PROGRESS_KEY = "velmoria-pending-progress";

/** A user whose data the device keeps. */
export type DataOwner = { serverUrl: string; userId: string };

/** Where a document that each user has for themselves is kept. */
export const ownedKey = (key: string, owner: string) => `${key}:${owner}`;

/** Gives the documents that a page once kept for all of its users to the one who is signed in. */
export const claimDeviceWideCopies = (storage: PageStorage | undefined, owner: string) => {
  try {
    for (const key of [RECENT_SEARCHES_KEY, BOOK_PROGRESS_KEY]) {
      const shared = storage?.getItem(key);
      if (shared === null || shared === undefined) continue;
      if (storage?.getItem(ownedKey(key, owner)) === null) storage.setItem(ownedKey(key, owner), shared);
      storage?.removeItem(key);
    }
  } catch {
    // A full storage keeps the copy where it was.
  }
};
