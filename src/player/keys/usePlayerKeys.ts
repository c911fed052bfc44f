import type { PlayerKeysInput } from "../contract/keys";

/** The keyboard's keys, and the media keys of televisions that run the app in a browser. */
export const usePlayerKeys = (_input: PlayerKeysInput) => {};
