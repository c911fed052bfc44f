import { wasReloaded } from "../platform/page";
import type { PageStorage } from "../platform/storage/types";
import { createTabText } from "./createTabText";

/**
 * The profile inside the app in this tab, so that a reload needn't ask again who is watching.
 * A restored or copied tab brings the text along as well, and somebody else may sit in front of that one.
 */
export const createTabVisitor = (storage?: PageStorage) => {
  const stored = createTabText(storage, "velmoria:tab-profile");
  const returningVisitor = wasReloaded() ? stored.read() : null;
  stored.write(null);
  return {
    /** Who was inside when the tab was reloaded. */
    returningVisitor,
    noteVisitor: stored.write,
  };
};
