import { isRecent } from "../lib/isRecent";
import { onNewTab } from "../platform/newTabs";
import { page, wasReloaded } from "../platform/page";
import type { PageStorage } from "../platform/storage/types";
import { createTabText } from "./createTabText";

/** How long a tab may take from the click on its link to running the app. */
const OPENING_MS = 15_000;

/**
 * The profile inside the app in this tab, so that neither a reload nor a link opened in a new tab need ask again who
 * is watching. A restored or copied tab brings the text along as well, and somebody else may sit in front of that one.
 */
export const createTabProfile = (storage?: PageStorage, shared?: PageStorage) => {
  const stored = createTabText(storage, "velmoria:tab-profile");
  const opening = createTabText(shared, "velmoria:tab-opening");

  // A new tab doesn't get the storage of the one that opened it. Each link leaves a note, which lets in one tab that comes
  // to where it leads.
  const notes = () =>
    (opening.read() ?? "").split("\n").filter((note) => isRecent(Number.parseInt(note, 10), OPENING_MS));
  const leaveNotes = (left: readonly string[]) => opening.write(left.join("\n") || null);
  const sentBy = () => {
    const left = notes();
    const place = left.findIndex((note) => note.endsWith(` ${page.location?.hash}`));
    const [note] = place < 0 ? [] : left.splice(place, 1);
    leaveNotes(left);
    return note?.split(" ")[1] ?? null;
  };
  const returningProfile = wasReloaded() ? stored.read() : sentBy();
  stored.write(null);
  let forgetting: ReturnType<typeof setTimeout> | undefined;
  onNewTab((hash) => {
    const visitor = stored.read();
    if (!visitor) return;
    leaveNotes([...notes(), `${Date.now()} ${visitor} ${hash}`]);
    // A profile that is removed later on leaves nothing behind.
    clearTimeout(forgetting);
    forgetting = setTimeout(() => opening.write(null), OPENING_MS);
  });

  return {
    /** Who was inside when the tab was reloaded, or when a link opened it. */
    returningProfile,
    noteProfile: stored.write,
  };
};
