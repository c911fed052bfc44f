import type { StorageListener } from "./types";

/** Follows what other tabs write. */
export const watchStorage = (listener: StorageListener) => {
  const onStorage = (event: StorageEvent) => listener(event.key);
  addEventListener("storage", onStorage);
  return () => removeEventListener("storage", onStorage);
};
