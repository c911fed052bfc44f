import { useEffect, useRef } from "react";
import { useAppVisible } from "./useAppVisible";

/** Asks again and again while the app is looked at, and at once when the user comes back to it. Without a time, never. */
export const useReloadEvery = (ms: number | undefined, reload: () => void) => {
  const visible = useAppVisible();
  const wasAway = useRef(false);
  useEffect(() => {
    if (!ms) return;
    if (!visible) {
      wasAway.current = true;
      return;
    }
    if (wasAway.current) reload();
    wasAway.current = false;
    const timer = setInterval(reload, ms);
    return () => clearInterval(timer);
  }, [ms, visible, reload]);
};
