/*
 * Passes play, pause and skip presses from the media keys on to the player, and listens anew
 * whenever one of its inputs changes.
 */
import { useEffect } from "react";
import { listenToMediaKeys } from "../../../platform/screenModes/listenToMediaKeys";
import type { PlayerState } from "../engine/PlayerState";

type PipActionsInput = Pick<PlayerState, "videoRef" | "playhead" | "togglePlay" | "seek">;

/** Answers the buttons of the floating window and of the system's media controls. */
export const usePipActions = ({ videoRef, playhead, togglePlay, seek }: PipActionsInput) => {
  useEffect(() => {
    // The element's own state decides, so play while playing does nothing.
    const toggleIf = (paused: boolean) => () => {
      if (videoRef.current?.paused === paused) togglePlay();
    };
    return listenToMediaKeys({
      play: toggleIf(true),
      pause: toggleIf(false),
      seekBy: (sec) => seek(playhead.sec() + sec),
    });
  }, [videoRef, playhead, togglePlay, seek]);
};
