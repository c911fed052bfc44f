import type { CredentialStore } from "../credentials/types";
import { memoryStorage } from "./memoryStorage";

/** A credential store for tests; `refusing` makes it save nothing, as a full one does. */
export const memoryCredentials = (entries: Record<string, string> = {}) => {
  const { getItem, setItem, removeItem, texts, broken } = memoryStorage(entries);
  const state = { refusing: false };
  const store: CredentialStore = {
    read: async (service) => getItem(service),
    save: async (service, _account, secret) => {
      if (state.refusing) return false;
      await setItem(service, secret);
      return true;
    },
    remove: async (service) => removeItem(service),
  };
  return { ...store, texts, broken, state };
};
