import type { PageStorage } from "../../platform/storage/types";
import { ownerOf } from "../../session/ownerKey";
import { FEATURES_KEY } from "../../source/features";
import {
  ANIME_CHECK_KEY,
  BOOK_PROGRESS_KEY,
  type DataOwner,
  ownedKey,
  PENDING_PROGRESS_KEY,
  RECENT_SEARCHES_KEY,
} from "../../source/ownedDocuments";

type Document = Record<string, unknown>;

/** Removes one user's small documents from the page, and their share of those that hold several users'. */
export const forgetOwnedDocuments = (storage: PageStorage | undefined, { serverUrl, userId }: DataOwner) => {
  if (!storage) return;
  const owner = ownerOf(serverUrl, userId);
  /** Some keys begin with the address as it was typed, and the user. */
  const isOwned = (key: unknown) => {
    const [address = "", user = ""] = String(key).split("|");
    return ownerOf(address, user) === owner;
  };

  const attempt = (task: () => void) => {
    try {
      task();
    } catch {} // the other documents go all the same
  };
  const remove = (key: string) => attempt(() => storage.removeItem(key));
  const read = (key: string): Document => Object(JSON.parse(storage.getItem(key) ?? "null"));

  remove(ownedKey(RECENT_SEARCHES_KEY, owner));
  remove(ownedKey(BOOK_PROGRESS_KEY, owner));
  for (const key of Object.keys(storage)) if (key.startsWith(`velmoria-dl-published:${userId}:`)) remove(key);

  for (const key of [FEATURES_KEY, ANIME_CHECK_KEY]) {
    attempt(() => {
      if (isOwned(read(key).owner)) remove(key);
    });
  }
  attempt(() => {
    const reports = Object.entries(read(PENDING_PROGRESS_KEY));
    const others = reports.filter(([key]) => !isOwned(key));
    if (others.length < reports.length) {
      storage.setItem(PENDING_PROGRESS_KEY, JSON.stringify(Object.fromEntries(others)));
    }
  });
};
