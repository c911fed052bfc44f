import type { CredentialStore } from "./types";

/** A page has no credential store of its own: each secret is an entry of the local storage, in no document. */
export const credentialStore: CredentialStore = {
  read: async (service) => localStorage.getItem(service),
  save: async (service, _account, secret) => {
    localStorage.setItem(service, secret);
    return true;
  },
  remove: async (service) => localStorage.removeItem(service),
};
