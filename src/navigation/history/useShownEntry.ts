/*
 * Holds back a change of entry until the leaving screen's farewell has settled. Without a
 * farewell, or where both entries are the same place, `shown` catches up with `next` while
 * rendering; otherwise the effect moves it once the promise resolves or rejects.
 */
import { useCallback, useEffect, useEffectEvent, useState } from "react";
import { addressOf } from "../routes/addressOf";
import type { Entry } from "../routes/Route";
import type { Farewell } from "../useBeforeLeaving";

const isSame = (one: Entry, other: Entry) =>
  one.depth === other.depth && addressOf(one.route) === addressOf(other.route);

/** The entry that is on screen: the one before `next` for as long as its screen has something to finish. */
export const useShownEntry = (next: Entry) => {
  const [shown, setShown] = useState(next);
  const [farewell, setFarewell] = useState<Farewell>();
  const isHeld = farewell !== undefined && !isSame(shown, next);
  if (!isHeld && shown !== next) setShown(next);

  // Reads `next` at the time of the call, so a move made during the farewell ends at the newest
  // entry.
  const letGo = useEffectEvent(() => setShown(next));
  useEffect(() => {
    if (!isHeld) return;
    let isLeaving = true;
    const leave = () => isLeaving && letGo();
    farewell().then(leave, leave);
    return () => {
      isLeaving = false;
    };
  }, [isHeld, farewell]);

  // Wrapped in a function, as React would call a bare one as a state updater.
  const register = useCallback((given: Farewell | undefined) => setFarewell(() => given), []);
  return { entry: isHeld ? shown : next, register };
};
