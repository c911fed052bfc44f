import { tryAgain } from "../lib/tryAgain";
import type { TokenStore } from "./createTokenStore";

/** A token counts as saved once it has been read back: some phones lose entries without a word. */
export const createProfileTokens = (tokens: TokenStore): TokenStore => {
  /** One failure is no loss: without its token, a profile would have to be signed in again. */
  const get = (key: string) => tryAgain(() => tokens.get(key), { pausesMs: [250] });

  return {
    ...tokens,
    get,
    set: async (key, value) => {
      await tokens.set(key, value);
      if ((await get(key)) !== value) throw new Error("The token store gave back another token.");
    },
  };
};
