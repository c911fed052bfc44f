/*
 * Decides whether a cast receiver takes a video as it is, repacked or encoded anew, and looks up
 * its audio codec in the same profile; a picture that has to be encoded is not also marked for a
 * mere remux in HLS.
 */
import type { CastProfile } from "../../source/contract/playback";
import { type PlaybackDecision, reasonOf, untouched } from "./PlaybackDecision";
import { bitDepthOf, isBareDolbyVision, isH264, isHevc, isInMp4, type VideoTraits } from "./videoTraits";

export const castVideoDecision = (traits: VideoTraits | undefined, profile: CastProfile): PlaybackDecision => {
  if (!traits) return untouched("unknown-video-stream");
  const { width, height } = traits;
  const fitsH264 = isH264(traits) && !traits.highBitDepth && !traits.hdrRange;
  const fitsHevc =
    isHevc(traits) && profile.videoCodecs.includes("hevc") && bitDepthOf(traits) <= 10 && !isBareDolbyVision(traits);
  const fits = fitsH264 || fitsHevc;
  // H.264 has size limits of its own in the profile. A picture that fits neither codec yields
  // false here, so size isn't added to its reasons.
  const isTooLarge = fitsH264
    ? width > profile.h264MaxWidth || height > profile.h264MaxHeight
    : fitsHevc && (width > profile.maxWidth || height > profile.maxHeight);
  const needsRemux = !isInMp4(traits);
  const needsEncode = !fits || isTooLarge;
  return {
    needsRemux,
    needsEncode,
    remuxInHls: needsRemux && !needsEncode,
    reason: reasonOf([
      ["container", needsRemux],
      ["cast-video", !fits],
      ["cast-resolution", isTooLarge],
    ]),
  };
};

export const castPlaysAudio = (codec: string | undefined, profile: CastProfile): boolean =>
  profile.audioCodecs.includes((codec ?? "").trim().toLowerCase());
