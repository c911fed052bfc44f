/*
 * Answers the remote's events where the platform reports them through a listener rather than as
 * keyboard events. `remoteAction` gives each event a meaning from what is on screen; the seek bar
 * may claim the result first, and what it leaves goes to the player.
 */
import { useEffect, useEffectEvent } from "react";
import { idleScreenUp } from "../../../navigation/idle/idleScreenUp";
import { addRemoteListener, type RemoteKeyEvent } from "../../../ui/press/remoteKeys";
import { remoteAction } from "../../../ui/transport/remoteAction";
import type { PlayerChrome } from "../controls/usePlayerChrome";
import type { PlayerState } from "../engine/PlayerState";
import type { SeekBar } from "./useSeekBarRemote";

const KEY_DOWN = 0;
const KEY_UP = 1;

type TvRemoteInput = Pick<PlayerState, "showPause" | "togglePlay" | "seek" | "playhead"> &
  Pick<PlayerChrome, "shown" | "reveal"> & { seekBar: SeekBar };

/** The remote of televisions that run the app itself. */
export const useTvRemote = ({ shown, showPause, togglePlay, seek, playhead, reveal, seekBar }: TvRemoteInput) => {
  const answer = useEffectEvent(({ eventType, eventKeyAction }: RemoteKeyEvent) => {
    // Focus moves arrive through the same listener but are no key presses, so they mustn't reveal
    // the controls.
    if (idleScreenUp() || eventType === "focus" || eventType === "blur") return;
    // Some televisions tell of a press twice; only a key that is held has a beginning and an end.
    if (eventKeyAction === KEY_DOWN && !eventType.startsWith("long")) return;
    const action = remoteAction(eventType, {
      controlsShown: shown,
      playing: showPause,
      onSeekBar: seekBar.focused,
      keyUp: eventKeyAction === KEY_UP,
    });
    // `act` tells whether the seek bar used the action. Without this check one press could move
    // the preview and the video both.
    if (!seekBar.act(action)) {
      if (action.type === "togglePlay") togglePlay();
      if (action.type === "seek") seek(playhead.sec() + action.by);
    }
    reveal();
  });
  useEffect(() => {
    // Registered once per mount; `answer` reads the current props by itself.
    const listener = addRemoteListener((event) => answer(event));
    return () => listener.remove();
  }, []);
};
