import { pageStorage } from "../../platform/storage/pageStorage";

/** Null where there is none, where it can't be read, and on devices that keep nothing of the demo. */
export const readStored = <Value>(key: string): Value | null => {
  try {
    return JSON.parse(pageStorage()?.getItem(key) ?? "null");
  } catch {
    return null;
  }
};

/** Null removes what is there. The demo goes on without what can't be stored. */
export const writeStored = (key: string, value: unknown) => {
  try {
    if (value === null) pageStorage()?.removeItem(key);
    else pageStorage()?.setItem(key, JSON.stringify(value));
  } catch {
    // It holds for as long as the page is open.
  }
};

/** What whoever drives the demo has set by hand; it may change at any time. */
export const readFlag = (name: string) => {
  try {
    return pageStorage()?.getItem(name) ?? "";
  } catch {
    return "";
  }
};

export const isFlagSet = (name: string) => readFlag(name) === "1";
