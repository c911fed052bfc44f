import { randomUuid } from "./crypto/randomUuid";
import { listenToPage, page } from "./page";
import type { PageStorage, StorageListener } from "./storage/types";

const KEY = "velmoria:latest-tab";

type Tabs = {
  /** Shared by all tabs. Without one, there is only this. */
  storage?: PageStorage;
  watch: (listener: StorageListener) => void;
};

/** Answers whether this is the browser's tab that was looked at last. When that closes, another one follows it. */
export const createLatestTab = ({ storage, watch }: Tabs) => {
  const tab = randomUuid();
  const latest = () => {
    try {
      return storage ? storage.getItem(KEY) : tab;
    } catch {
      return tab;
    }
  };
  const follow = () => {
    try {
      storage?.setItem(KEY, tab);
    } catch {}
  };
  const look = () => {
    if (page.document?.visibilityState !== "hidden") follow();
  };

  look();
  listenToPage("visibilitychange", look);
  listenToPage("pagehide", () => latest() === tab && storage?.removeItem(KEY));
  watch((key) => key === KEY && latest() === null && follow());
  return () => latest() === tab;
};
