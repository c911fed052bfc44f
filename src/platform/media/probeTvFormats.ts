/*
 * Turns a media element's answers into a table of formats. Containers are asked of the element
 * alone, codecs of the media source extension too.
 */
import { browserMedia } from "./browserMedia";
import { decodesType, opensType } from "./decodesType";
import type { DeviceFormats } from "./types";

/**
 * Outside a page `media` is empty, which makes all formats false.
 */
export const probeTvFormats = (media = browserMedia()): DeviceFormats => {
  const decodes = (type: string, codec: string) => decodesType(media, `${type}; codecs="${codec}"`);
  return {
    mp4: opensType(media, "video/mp4"),
    mkv: opensType(media, "video/x-matroska"),
    ts: opensType(media, "video/mp2t"),
    h264: decodes("video/mp4", "avc1.640029"),
    hevc: decodes("video/mp4", "hvc1.1.6.L153.B0"),
    hevcMain10: decodes("video/mp4", "hvc1.2.4.L153.B0"),
    ac3: decodes("audio/mp4", "ac-3"),
    eac3: decodes("audio/mp4", "ec-3"),
  };
};
