import { randomUuid } from "../platform/crypto/randomUuid";
import type { KeyValueStorage } from "../platform/storage/types";
import { DEVICE_ID_STORAGE_KEY, isDeviceId } from "./deviceIds";

type InstallIdOptions = { storage: KeyValueStorage; prefix: string };

/** Names this installation to servers: a phone with the app, or one browser. */
export const createInstallId = ({ storage, prefix }: InstallIdOptions) => {
  let id = prefix + randomUuid();
  return {
    /** The stored id once `restore` has ended. */
    current: () => id,

    /** Never fails: without its storage, the id is good for this run. */
    restore: async () => {
      try {
        const stored = await storage.getItem(DEVICE_ID_STORAGE_KEY);
        if (stored && isDeviceId(stored)) id = stored;
        else await storage.setItem(DEVICE_ID_STORAGE_KEY, id);
      } catch {}
      return id;
    },
  };
};
