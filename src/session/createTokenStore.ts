/*
 * Keeps secrets in the platform's credential store, each under a prefix and its key, and turns a
 * save that the store declines into an error.
 */
import type { CredentialStore } from "../platform/credentials/types";

export const TOKEN_SERVICE_PREFIX = "velmoria.token.";

/** Secrets by key. */
export type TokenStore = {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
};

export const createTokenStore = (credentials: CredentialStore, prefix = TOKEN_SERVICE_PREFIX): TokenStore => ({
  get: (key) => credentials.read(prefix + key),
  set: async (key, value) => {
    // A declined save is only a falsy answer; unchecked, the caller would take a lost token for a
    // kept one.
    if (!(await credentials.save(prefix + key, key, value))) throw new Error("The keychain did not save the token.");
  },
  remove: (key) => credentials.remove(prefix + key),
});
