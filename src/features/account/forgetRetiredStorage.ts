import type { PageStorage } from "../../platform/storage/types";

/** Written by earlier releases, and read by none any more. */
const RETIRED_STORAGE_KEYS = ["velmoria-kept-games", "velmoria:home-rows"];

export const forgetRetiredStorage = (storage?: PageStorage) => {
  for (const key of RETIRED_STORAGE_KEYS) {
    try {
      storage?.removeItem(key);
    } catch {}
  }
};
