/*
 * Decides whether a video can go to the playing device as it is, needs another container or has to
 * be encoded. Native players and videos without a known stream are left untouched. The others are
 * judged by their traits, either against a device's fixed list of formats or by asking the
 * browser.
 */
import type { JellyfinMediaSource } from "../../jellyfin/items";
import type { DeviceFormats, PlayingDevice } from "../../platform/media/types";
import { analyzeVideoForBrowser } from "./browserVideo";
import { type PlaybackDecision, reasonOf, untouched } from "./PlaybackDecision";
import { isBareDolbyVision, isH264, isHevc, isInMp4, type VideoTraits, videoTraits } from "./videoTraits";

const analyzeVideoForFormats = (traits: VideoTraits, formats: DeviceFormats): PlaybackDecision => {
  const { container, highBitDepth, hdrRange } = traits;
  const fitsContainer =
    (formats.mp4 && isInMp4(traits)) ||
    (formats.mkv && /\b(mkv|matroska)\b/.test(container)) ||
    (formats.ts && /\b(ts|mpegts|m2ts)\b/.test(container));
  const fitsCodec = (formats.h264 && isH264(traits)) || (formats.hevc && isHevc(traits));
  const isDeep = highBitDepth || hdrRange;
  // Deep or HDR pictures need HEVC Main 10 and at most 10 bits. H.264 with `highBitDepth` set thus
  // fails here even where `formats.h264` holds, and is encoded for "bit-depth".
  const fitsDepth = !isDeep || (formats.hevcMain10 && isHevc(traits) && !isTwelveBit(traits));
  const isDolbyVision = isBareDolbyVision(traits);
  return {
    needsRemux: !fitsContainer,
    needsEncode: !fitsCodec || !fitsDepth || isDolbyVision,
    remuxInHls: false,
    reason: reasonOf([
      ["container", !fitsContainer],
      ["video-codec", !fitsCodec],
      ["bit-depth", !fitsDepth],
      ["hdr", isDolbyVision],
    ]),
  };
};

/**
 * The label is searched as well, so a pixel format such as "yuv420p12le" counts where the depth
 * itself doesn't tell.
 */
const isTwelveBit = ({ bitDepth, displayLabel }: VideoTraits) =>
  bitDepth > 10 || /12-?bit|p12[lb]e\b/.test(displayLabel);

/** Native players are given every video as it is. */
export const analyzeVideoForWebPlayback = (source: JellyfinMediaSource, device: PlayingDevice): PlaybackDecision => {
  if (device.kind === "native") return untouched("native");
  const traits = videoTraits(source);
  if (!traits) return untouched("unknown-video-stream");
  return device.kind === "formats"
    ? analyzeVideoForFormats(traits, device.formats)
    : analyzeVideoForBrowser(traits, device.media);
};
