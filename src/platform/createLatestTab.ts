import { createSignal } from "../lib/createSignal";
import { randomUuid } from "./crypto/randomUuid";
import { listenToPage, page } from "./page";
import type { PageStorage, StorageListener } from "./storage/types";

const KEY = "velmoria:latest-tab";

type Tabs = {
  /** Shared by all tabs. Without one, there is only this. */
  storage?: PageStorage;
  watch: (listener: StorageListener) => void;
};

/** Tells whether this is the browser's tab that was looked at last. When that closes, another one takes its place. */
export const createLatestTab = ({ storage, watch }: Tabs) => {
  const tab = randomUuid();
  const changed = createSignal();
  const latest = () => {
    try {
      return storage ? storage.getItem(KEY) : tab;
    } catch {
      return tab;
    }
  };
  const isLatest = () => latest() === tab;
  const take = () => {
    try {
      storage?.setItem(KEY, tab);
    } catch {}
    changed.tell();
  };
  const look = () => {
    if (page.document?.visibilityState !== "hidden" && !isLatest()) take();
  };

  look();
  listenToPage("visibilitychange", look);
  listenToPage("pagehide", () => isLatest() && storage?.removeItem(KEY));
  watch((key) => {
    if (key !== KEY) return;
    if (latest() === null) take();
    else changed.tell();
  });
  return { isLatest, onChange: changed.listen };
};

export type LatestTab = ReturnType<typeof createLatestTab>;
