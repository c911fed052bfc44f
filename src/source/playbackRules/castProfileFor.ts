import type { CastProfile } from "../contract/playback";

const FULL_HD = { width: 1920, height: 1080 };
const ULTRA_HD = { width: 3840, height: 2160 };

/** What a Google Cast receiver plays, told by its model's name. An unknown model gets what all of them play. */
export const castProfileFor = (modelName: string): CastProfile => {
  const model = modelName.trim().toLowerCase();
  const isOneOf = (...names: string[]) => names.some((name) => model.includes(name));
  const isRecent = isOneOf("chromecast with google tv", "google tv streamer");
  const isUltraHd = isRecent || isOneOf("chromecast ultra");
  const largest = isUltraHd ? ULTRA_HD : FULL_HD;
  const largestH264 = isRecent ? ULTRA_HD : FULL_HD;
  return {
    videoCodecs: isUltraHd || model === "chromecast hd" ? ["h264", "hevc"] : ["h264"],
    audioCodecs: ["aac"],
    maxWidth: largest.width,
    maxHeight: largest.height,
    h264MaxWidth: largestH264.width,
    h264MaxHeight: largestH264.height,
  };
};
