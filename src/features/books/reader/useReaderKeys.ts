import { useEffect, useEffectEvent } from "react";
import { idleScreenUp } from "../../../navigation/idle/idleScreenUp";
import { nativeTV } from "../../../ui/metrics/platform";
import type { RemoteKeyEvent } from "../../../ui/press/remoteKeyEvent";
import { addRemoteListener } from "../../../ui/press/remoteKeys";
import { listenToPlayerKeys } from "../../../ui/spatial/playerKeys";

const KEYS: Readonly<Record<string, boolean>> = {
  ArrowRight: true,
  PageDown: true,
  ArrowLeft: false,
  PageUp: false,
};

/** Whether an event of a TV's remote turns forward or back. A short press counts when it ends, a held key repeats. */
export const remoteTurn = ({ eventType, eventKeyAction }: RemoteKeyEvent): boolean | undefined => {
  const isDown = eventKeyAction === 0;
  if (eventType === (isDown ? "longRight" : "right")) return true;
  return eventType === (isDown ? "longLeft" : "left") ? false : undefined;
};

/** Turns pages by the keys of a remote or a keyboard. `turn` hears whether it goes forward. */
export const useReaderKeys = (turn: (forward: boolean) => void, active: boolean) => {
  const press = useEffectEvent((forward: boolean | undefined) => {
    if (forward === undefined || idleScreenUp()) return false;
    turn(forward);
    return true;
  });
  useEffect(() => {
    if (!active) return;
    if (nativeTV()) return addRemoteListener((event) => press(remoteTurn(event))).remove;
    return listenToPlayerKeys(({ key, preventDefault }) => {
      if (press(KEYS[key])) preventDefault();
    });
  }, [active]);
};
