import { useEffect, useState } from "react";
import { pageScreen } from "../../../platform/screenModes/pageScreen";
import type { VideoRef } from "../engine/PlayerState";

/** How a page shows the player. On devices it always fills the screen, and neither mode exists. */
export type ScreenModes = {
  fullscreen: boolean;
  /** The video floats in a window of its own. */
  pip: boolean;
  /** Nothing that the page draws is seen over it: it floats, or fills a screen that takes only videos. */
  alone: boolean;
  pipSupported: boolean;
  toggleFullscreen(): void;
  togglePip(): Promise<void>;
};

export const useFullscreenAndPip = (videoRef: VideoRef): ScreenModes => {
  const [fullscreen, setFullscreen] = useState(() => pageScreen?.isFullscreen() ?? false);
  const [pip, setPip] = useState(false);
  const [fillsAlone, setFillsAlone] = useState(false);

  useEffect(() => pageScreen?.onFullscreen(setFullscreen), []);

  useEffect(() => {
    const video = videoRef.current;
    if (!pageScreen || !video) return;
    const { onFloating, onFillingAlone, stopFloating } = pageScreen;
    const unfollow = [onFloating(video, setPip), onFillingAlone(video, setFillsAlone)];
    return () => {
      for (const end of unfollow) end();
      stopFloating(video);
    };
  }, [videoRef]);

  return {
    fullscreen,
    pip,
    alone: pip || fillsAlone,
    pipSupported: pageScreen?.canFloat() ?? false,
    toggleFullscreen: () => pageScreen?.toggleFullscreen(videoRef.current),
    async togglePip() {
      if (!videoRef.current) return;
      try {
        await pageScreen?.toggleFloating(videoRef.current);
      } catch (error) {
        console.warn("[pip] picture in picture refused:", error);
      }
    },
  };
};
