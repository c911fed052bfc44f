import { useEffect, useEffectEvent, useRef } from "react";
import { useOnline } from "./useOnline";

/** Whoever has waited longer may have left the room, which no film should startle. */
const PATIENCE_MS = 120_000;

/** Takes up a playback that has stopped once the server, which was out of reach, answers again. */
export const useGoOnOnceOnline = (stopped: boolean, retry: (() => void) | undefined) => {
  const online = useOnline();
  const lostAt = useRef<number>(undefined);
  const goOn = useEffectEvent(() => retry?.());

  useEffect(() => {
    if (stopped && !online) {
      lostAt.current = Date.now();
      return;
    }
    const since = lostAt.current;
    lostAt.current = undefined;
    if (stopped && since !== undefined && Date.now() - since < PATIENCE_MS) goOn();
  }, [stopped, online]);
};
