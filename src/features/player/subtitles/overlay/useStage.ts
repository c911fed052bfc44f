import { useLayoutEffect, useState } from "react";
import type { LayoutChangeEvent } from "react-native";
import type { VideoRef } from "../../engine/PlayerState";
import { fitContentRect, type Rect, type Size } from "./pictureGeometry";

const UNKNOWN: Size = { width: 0, height: 0 };

export type Stage = {
  /** The player's own size. */
  view: Size;
  /** Where the video's picture lies in it. */
  picture: Rect;
  /** The height of what is left below the picture. */
  below: number;
};

/** The place for subtitles, measured by the view that takes `onLayout`. */
export const useStage = (videoRef: VideoRef) => {
  const [view, setView] = useState(UNKNOWN);
  const [video, setVideo] = useState(UNKNOWN);

  // Each cue is drawn anew, and by the first one the video mostly knows its size.
  useLayoutEffect(() => {
    const { videoWidth: width = 0, videoHeight: height = 0 } = videoRef.current ?? {};
    if (width && height && (width !== video.width || height !== video.height)) setVideo({ width, height });
  });

  const picture = fitContentRect(view, video);
  const stage: Stage = { view, picture, below: view.height - picture.top - picture.height };
  return { stage, onLayout: ({ nativeEvent }: LayoutChangeEvent) => setView(nativeEvent.layout) };
};
