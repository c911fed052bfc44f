import type { StorageListener } from "./types";

/** Follows what other tabs write. A page that the browser had put aside as it was has heard nothing meanwhile. */
export const watchStorage = (listener: StorageListener) => {
  const onStorage = (event: StorageEvent) => listener(event.key, event.newValue);
  const onReturn = (event: PageTransitionEvent) => event.persisted && listener(null);
  addEventListener("storage", onStorage);
  addEventListener("pageshow", onReturn);
  return () => {
    removeEventListener("storage", onStorage);
    removeEventListener("pageshow", onReturn);
  };
};
