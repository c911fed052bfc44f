import type { JellyfinMediaSource } from "../../jellyfin/items";
import type { PlayingDevice } from "../../platform/media/types";
import { analyzeVideoForBrowser } from "./browserVideo";
import { analyzeVideoForFormats } from "./formatsVideo";
import { type PlaybackDecision, untouched } from "./PlaybackDecision";
import { videoTraits } from "./videoTraits";

/** Native players are given every video as it is. */
export const analyzeVideoForWebPlayback = (source: JellyfinMediaSource, device: PlayingDevice): PlaybackDecision => {
  if (device.kind === "native") return untouched("native");
  const traits = videoTraits(source);
  if (!traits) return untouched("unknown-video-stream");
  return device.kind === "formats"
    ? analyzeVideoForFormats(traits, device.formats)
    : analyzeVideoForBrowser(traits, device.media);
};
