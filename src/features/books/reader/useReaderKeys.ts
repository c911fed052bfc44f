import { useEffect, useEffectEvent } from "react";
import { idleScreenUp } from "../../../navigation/idle/idleScreenUp";
import { nativeTV } from "../../../ui/metrics/platform";
import type { RemoteKeyEvent } from "../../../ui/press/remoteKeyEvent";
import { addRemoteListener } from "../../../ui/press/remoteKeys";
import { listenToPlayerKeys } from "../../../ui/spatial/playerKeys";
import { KEY_TURNS, type Turn } from "./page/readerPage";

/** What an event of a TV's remote turns. A short press counts when it ends, a held key repeats. */
export const remoteTurn = ({ eventType, eventKeyAction }: RemoteKeyEvent): Turn | undefined => {
  const isDown = eventKeyAction === 0;
  if (eventType === (isDown ? "longRight" : "right")) return "right";
  return eventType === (isDown ? "longLeft" : "left") ? "left" : undefined;
};

/** Turns pages by the keys of a remote or a keyboard. */
export const useReaderKeys = (turn: (way: Turn) => void, active: boolean) => {
  const press = useEffectEvent((way: Turn | undefined) => {
    if (!way || idleScreenUp()) return false;
    turn(way);
    return true;
  });
  useEffect(() => {
    if (!active) return;
    if (nativeTV()) return addRemoteListener((event) => press(remoteTurn(event))).remove;
    return listenToPlayerKeys(({ key, preventDefault }) => {
      if (press(KEY_TURNS[key])) preventDefault();
    });
  }, [active]);
};
