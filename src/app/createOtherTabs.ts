import { listenToPage, page } from "../platform/page";
import type { PageStorage, StorageListener } from "../platform/storage/types";

const KEY = "velmoria:watch-state-changed";

type OtherTabs = {
  storage?: PageStorage;
  watch: (listener: StorageListener) => void;
  /** Hears at once which items were changed there, looked at or not. */
  onWord?: (itemIds: string[]) => void;
};

/** The word that lists, marks and places have changed, between the tabs of one browser. */
export const createOtherTabs = ({ storage, watch, onWord }: OtherTabs) => ({
  tell(itemIds: readonly string[] = []) {
    try {
      storage?.setItem(KEY, itemIds.join() || "1");
      storage?.removeItem(KEY);
    } catch {}
  },

  /**
   * Hears of changes once this tab is looked at, and only once of all until then. Answers how to note one that this tab
   * has learnt of by itself.
   */
  listen(onChange: () => void) {
    let changed = false;
    const look = () => {
      if (!changed || page.document?.visibilityState === "hidden") return;
      changed = false;
      onChange();
    };
    const note = () => {
      changed = true;
      look();
    };
    watch((key, text) => {
      if (key !== KEY) return;
      onWord?.(text?.split(",") ?? []);
      note();
    });
    listenToPage("visibilitychange", look);
    return note;
  },
});
