import { useSyncExternalStore } from "react";
import { localDay } from "../../lib/days";

const EVERY_MS = 30_000;

const follow = (look: () => void) => {
  const timer = setInterval(look, EVERY_MS);
  return () => clearInterval(timer);
};

/** The device's calendar date, also after midnight has passed. */
export const useToday = () => useSyncExternalStore(follow, () => localDay());
