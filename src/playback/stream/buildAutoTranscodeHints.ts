import type { JellyfinMediaSource } from "../../jellyfin/items";
import type { StreamTarget } from "../../jellyfin/media/MediaTarget";
import { autoTranscodeVideoBitrate, clampAutoTranscodeDimension } from "../../jellyfin/media/quality";
import { videoStreamOf } from "../decision/videoTraits";

export type TranscodeHints = Pick<StreamTarget, "videoBitrate" | "maxWidth" | "maxHeight">;

/** The size and the bitrate at which a source keeps its looks when it has to be converted. */
export const buildAutoTranscodeHints = (source: JellyfinMediaSource): TranscodeHints => {
  const video = videoStreamOf(source);
  const size = {
    maxWidth: clampAutoTranscodeDimension(video?.Width, 7680),
    maxHeight: clampAutoTranscodeDimension(video?.Height, 4320),
  };
  return { ...size, videoBitrate: autoTranscodeVideoBitrate({ ...size, videoBitrate: statedBitrate(source) }) };
};

/** Of the picture where the server states it, else of the whole file. */
export const statedBitrate = (source: JellyfinMediaSource): number | undefined =>
  videoStreamOf(source)?.BitRate ?? source.Bitrate;

export const unmeasuredCodec = (source: JellyfinMediaSource): string | undefined => {
  const { BitRate, Codec } = videoStreamOf(source) ?? {};
  return BitRate ? undefined : Codec?.toLowerCase();
};
