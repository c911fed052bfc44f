import { useEffect } from "react";
import { AppState } from "react-native";
import { isTizenBuild } from "../../../ui/metrics/platform";
import type { VideoRef } from "../engine/PlayerState";

/** Pauses when a television that runs the app in a browser shows another app. It stays paused until the user plays it. */
export const usePauseWhenHidden = (videoRef: VideoRef) => {
  useEffect(() => {
    if (!isTizenBuild()) return;
    const listener = AppState.addEventListener("change", (state) => {
      if (state === "background") videoRef.current?.pause();
    });
    return () => listener.remove();
  }, [videoRef]);
};
