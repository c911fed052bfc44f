import type { SavedMediaEntry, SavedMediaOperations } from "../source/contract/savedMedia";

/** Always the same list: screens read it anew whenever they are drawn. */
const NONE: readonly SavedMediaEntry[] = [];

/** The demo's songs and books lie beside its page, and aren't kept on the device. */
export const noSavedMedia: SavedMediaOperations = {
  savedOffline: () => NONE,
  canSaveOffline: () => false,
  async saveOffline() {
    throw new Error("The demo doesn't keep music and books on this device.");
  },
  async removeOffline() {},
};
