import type { Playback } from "../../../source/contract/playback";
import { useFramePictures } from "./useFramePictures";
import { usePreviewFrames } from "./usePreviewFrames";

type PicturesInput = { playback: Playback; trailerId?: string; isAfterPicture: boolean; duration: number };

/** What the video shows at other moments, for whoever looks for one. */
export const usePictures = ({ duration, ...input }: PicturesInput) =>
  useFramePictures({ playback: input.playback, frames: usePreviewFrames(input), duration });
