import { useEffect, useEffectEvent } from "react";
import { idleScreenUp } from "../../navigation/idle/idleScreenUp";
import { listenToRemoteMediaKeys } from "../../ui/transport/listenToRemoteMediaKeys";
import { type RemoteKey, remoteAction } from "../../ui/transport/remoteAction";

type AudioRemoteKeys = {
  /** Off while a screen with a player of its own has the keys. */
  active: boolean;
  playing: boolean;
  toggle(): void;
  seekBy(seconds: number): void;
};

/** The media keys of a television's remote, which work from any screen. */
export const useAudioRemoteKeys = ({ active, playing, toggle, seekBy }: AudioRemoteKeys) => {
  const press = useEffectEvent((key: RemoteKey) => {
    if (!active || idleScreenUp()) return;
    const action = remoteAction(key, { controlsShown: true, playing });
    if (action.type === "togglePlay") toggle();
    else if (action.type === "seek") seekBy(action.by);
  });
  useEffect(() => listenToRemoteMediaKeys((key) => press(key)), []);
};
