import { pageStorage } from "../../platform/storage/pageStorage";
import { createProfileLock } from "../../session/profiles/createProfileLock";

const LOCK_PREFIX = "velmoria-demo-lock:";

/** The app's own PIN lock, kept by the page as it is for the demo's own people alone. */
export const createDemoLock = () =>
  createProfileLock({
    storage: {
      get: async (id) => pageStorage()?.getItem(LOCK_PREFIX + id) ?? null,
      set: async (id, record) => pageStorage()?.setItem(LOCK_PREFIX + id, record),
      remove: async (id) => pageStorage()?.removeItem(LOCK_PREFIX + id),
    },
  });
