import type { DeriveBits } from "./types";

const deriveBits: DeriveBits = async (password, salt, rounds, length) => {
  const key = await crypto.subtle.importKey("raw", new Uint8Array(password), "PBKDF2", false, ["deriveBits"]);
  const how = { name: "PBKDF2", hash: "SHA-256", salt: new Uint8Array(salt), iterations: rounds };
  return new Uint8Array(await crypto.subtle.deriveBits(how, key, length * 8));
};

/** The browser's own implementation, many times faster than a script. Only secure pages have it. */
export const platformPbkdf2 = (): DeriveBits | undefined => (globalThis.crypto?.subtle ? deriveBits : undefined);
