import { pageStorage } from "../../../platform/storage/pageStorage";
import type { Source } from "../../../source/contract/Source";

const keyOf = ({ server = "", userId = "" }: { server?: string; userId?: string }) =>
  `velmoria:live-opened:${server}|${userId}`;

/** Notes on this device that somebody watches television here. */
export const noteLiveOpened = (source: Source) => {
  try {
    pageStorage()?.setItem(keyOf(source.getSession() ?? {}), "1");
  } catch {
    // Only what is prepared ahead depends on it.
  }
};

export const wasLiveOpened = (source: Source) => {
  try {
    return pageStorage()?.getItem(keyOf(source.getSession() ?? {})) === "1";
  } catch {
    return false;
  }
};
