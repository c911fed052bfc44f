import { createQueue } from "../lib/createQueue";
import type { CredentialStore } from "../platform/credentials/types";

export const TOKEN_SERVICE_PREFIX = "velmoria.token.";

/** Secrets by key. */
export type TokenStore = {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
};

export type ProfileTokens = TokenStore & {
  /** Removes the entry only while it holds exactly this value, and answers whether it did. */
  removeIf(key: string, value: string): Promise<boolean>;
};

export const createTokenStore = (credentials: CredentialStore, prefix = TOKEN_SERVICE_PREFIX): TokenStore => ({
  get: (key) => credentials.read(prefix + key),
  set: async (key, value) => {
    if (!(await credentials.save(prefix + key, key, value))) throw new Error("The keychain did not save the token.");
  },
  remove: (key) => credentials.remove(prefix + key),
});

/** A token counts as saved once it has been read back: some phones lose entries without a word. */
export const createProfileTokens = (tokens: TokenStore): ProfileTokens => {
  const inTurn = createQueue();
  return {
    get: (key) => inTurn(() => tokens.get(key)),
    set: (key, value) =>
      inTurn(async () => {
        await tokens.set(key, value);
        if ((await tokens.get(key)) !== value) throw new Error("The token store gave back another token.");
      }),
    remove: (key) => inTurn(() => tokens.remove(key)),
    removeIf: (key, value) =>
      inTurn(async () => {
        if ((await tokens.get(key)) !== value) return false;
        await tokens.remove(key);
        return true;
      }),
  };
};
