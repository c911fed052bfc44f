/*
 * Gives the profile wipe a part that deletes the saved files of one user, found by the owner key
 * of that user's server and id.
 */
import { ownerOf } from "../../session/ownerKey";
import type { SourceContext } from "../../source/SourceContext";
import { createSavedMedia } from "../../source/savedMedia/createSavedMedia";
import type { OwnedData } from "./createProfileWipe";

/** Removes the music and the books that the device keeps for a user. */
export const savedMediaOfProfile = (context: SourceContext): OwnedData => ({
  what: "saved music and books",
  async forget({ serverUrl, userId }) {
    const saved = createSavedMedia(context, () => ownerOf(serverUrl, userId));
    const records = saved.list();
    if (records.length === 0) return;
    const files = await saved.files();
    // One after another: a removal that fails rejects the whole call, and the records after it are
    // left.
    for (const { kind, id } of records) await files.remove(kind, id);
  },
});
