import { useEffect, useEffectEvent, useRef } from "react";
import { useAppVisible } from "./useAppVisible";
import { useOnline } from "./useOnline";

const EVERY_MS = 5 * 60_000;
/** A shorter look elsewhere costs no request. */
const AWAY_MS = 30_000;

/** Brings up to date what stays on screen: every few minutes, and when somebody comes back to the app. */
export const useCurrent = (reload: () => void) => {
  const visible = useAppVisible();
  const online = useOnline();
  const watched = visible && online;
  const leftAt = useRef(0);
  const update = useEffectEvent(reload);

  useEffect(() => {
    if (!watched) return;
    if (leftAt.current && Date.now() - leftAt.current >= AWAY_MS) update();
    const timer = setInterval(() => update(), EVERY_MS);
    return () => {
      clearInterval(timer);
      leftAt.current = Date.now();
    };
  }, [watched]);
};
