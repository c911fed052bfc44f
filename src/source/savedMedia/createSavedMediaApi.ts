/*
 * Offers the saved list at once and leaves work on files to code that is loaded on demand. Saving
 * and removing emit their event after the work has succeeded, so a failure announces nothing.
 */
import { lazily } from "../../lib/lazily";
import type { SavedMediaOperations } from "../contract/savedMedia";
import type { SourceContext } from "../SourceContext";
import { offlineMediaSupported, type SavedMedia } from "./createSavedMedia";
import type { SavedKinds } from "./SavedMediaRecord";

/** Keeps albums, playlists and books on the device. */
export const createSavedMediaApi = (
  { emit }: Pick<SourceContext, "emit">,
  { savedMedia, kinds }: { savedMedia: SavedMedia; kinds: SavedKinds },
): SavedMediaOperations => {
  const lookOnce = lazily(async () => {
    // The list has been handed out by the time records are dropped here, so listeners are told to
    // read it again.
    if (await (await savedMedia.files()).forgetCleared()) emit("books", "music");
  });
  return {
    savedOffline() {
      const saved = offlineMediaSupported() ? savedMedia.list() : [];
      // With nothing saved there is nothing to look for, and the file code isn't loaded for it.
      if (saved.length > 0) lookOnce().catch(() => {});
      return saved.map(({ kind, id, name, bytes, savedAt }) => ({ kind, id, name, bytes, savedAt }));
    },
    canSaveOffline: offlineMediaSupported,
    async saveOffline(kind, id, onProgress) {
      const read = kinds[kind];
      if (!read) throw new Error("This can't be saved here.");
      await (await savedMedia.files()).save(kind, id, await read(id), onProgress);
      emit(kind === "book" ? "books" : "music");
    },
    async removeOffline(kind, id) {
      await (await savedMedia.files()).remove(kind, id);
      emit(kind === "book" ? "books" : "music");
    },
  };
};
