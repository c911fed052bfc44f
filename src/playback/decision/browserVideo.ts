/*
 * Judges a video for a browser in three steps: a plain one needs at most another container, one
 * that the browser says it can decode is repacked into HLS segments, and the rest is encoded. To
 * ask the browser, the traits are turned into a codec string, and where none can be made the
 * answer is no.
 */
import { decodesType } from "../../platform/media/decodesType";
import type { BrowserMedia } from "../../platform/media/types";
import { type PlaybackDecision, reasonOf } from "./PlaybackDecision";
import { bitDepthOf, isBareDolbyVision, isH264, isInMp4, isPlain, type VideoTraits } from "./videoTraits";

/** Every browser shows 8-bit H.264 in MP4. What else one decodes, it takes from HLS segments. */
export const analyzeVideoForBrowser = (traits: VideoTraits, media: BrowserMedia): PlaybackDecision => {
  const plain = isPlain(traits);
  const remuxInHls = !plain && browserPlaysVideo(traits, media);
  const needsEncode = !plain && !remuxInHls;
  const needsContainer = !isInMp4(traits);
  return {
    needsRemux: needsContainer || remuxInHls,
    needsEncode,
    remuxInHls,
    reason: reasonOf([
      ["container", needsContainer],
      ["video-codec", needsEncode && !isH264(traits)],
      ["bit-depth", needsEncode && traits.highBitDepth],
      ["hdr", needsEncode && traits.hdrRange],
      ["interlaced", needsEncode && traits.interlaced],
      [`browser-${traits.codec}`, remuxInHls],
    ]),
  };
};

const browserPlaysVideo = (traits: VideoTraits, media: BrowserMedia): boolean => {
  // The cheap refusals come before the browser is asked: no codec string, more than 10 bits, bare
  // Dolby Vision, or HDR without an HDR screen.
  const codecs = browserCodecString(traits);
  if (!codecs || bitDepthOf(traits) > 10 || isBareDolbyVision(traits)) return false;
  if (traits.hdrRange && !media.hdrScreen) return false;
  return decodesType(media, `video/mp4; codecs="${codecs}"`);
};

/** The name by which a browser knows a video's format; none for formats that only some files of can be told apart. */
const browserCodecString = (traits: VideoTraits): string | undefined => {
  const profile = (traits.profile ?? "").trim().toLowerCase();
  const isTenBit = bitDepthOf(traits) === 10;
  // A level that is missing or out of range is replaced by the usual one, so that it doesn't spoil
  // the string.
  const level = (lowest: number, highest: number, usual: number) => levelWithin(traits.level, lowest, highest) ?? usual;
  switch (traits.codec) {
    case "hevc":
    case "h265": {
      // An empty profile passes, as the file may not name one; any other unlisted profile ends in
      // an encode.
      if (!["", "main", "main 10"].includes(profile)) return undefined;
      // Either sign of 10 bits is enough. A "main 10" file at level 120 becomes
      // "hvc1.2.4.L120.B0".
      const kind = isTenBit || profile === "main 10" ? "2.4" : "1.6";
      return `hvc1.${kind}.L${level(30, 186, 153)}.B0`;
    }
    case "av1":
      if (!["", "main"].includes(profile)) return undefined;
      // AV1 levels take two digits: level 8 with 10 bits gives "av01.0.08M.10".
      return `av01.0.${String(level(0, 23, 13)).padStart(2, "0")}M.${isTenBit ? "10" : "08"}`;
    case "vp9":
      if (!["", "profile 0", "profile 2"].includes(profile)) return undefined;
      return isTenBit ? `vp09.02.${level(10, 62, 51)}.10` : `vp09.00.${level(10, 62, 51)}.08`;
    default:
      return undefined;
  }
};

/**
 * Both bounds are included, and fractions are turned down: for VP9, 4.1 gives undefined and the
 * caller falls back to 51.
 */
const levelWithin = (level: number | undefined, lowest: number, highest: number): number | undefined =>
  level !== undefined && Number.isInteger(level) && level >= lowest && level <= highest ? level : undefined;
