import type { PageStorage } from "./types";

/** What one tab of the browser keeps until it is closed; none where the browser has switched it off. */
export const tabStorage = (): PageStorage | undefined => {
  try {
    return globalThis.sessionStorage;
  } catch {
    return undefined;
  }
};
