import type { PageStorage } from "./types";

/** The page's local storage; none where the browser has switched it off. */
export const pageStorage = (): PageStorage | undefined => {
  try {
    return globalThis.localStorage;
  } catch {
    return undefined;
  }
};
