import type { JellyfinMediaSource } from "../../jellyfin/items";

export type VideoTraits = {
  codec: string;
  profile?: string;
  level?: number;
  /** Its names parted by commas, or the file's name where the server knows no container. */
  container: string;
  /** Everything that the server says about the picture in words. */
  displayLabel: string;
  /** 0 when unknown. */
  bitDepth: number;
  highBitDepth: boolean;
  hdrRange: boolean;
  rangeType: string;
  /** Each picture is two halves, from one moment after another, and the server may put them together. */
  interlaced: boolean;
  width: number;
  height: number;
};

export const videoStreamOf = ({ MediaStreams = [] }: JellyfinMediaSource) =>
  MediaStreams.find(({ Type }) => Type === "Video");

export const videoTraits = (source: JellyfinMediaSource): VideoTraits | undefined => {
  const video = videoStreamOf(source);
  if (!video) return undefined;
  const { Codec, Profile, Level, DisplayTitle, VideoRange, VideoRangeType, PixelFormat, IsInterlaced } = video;
  const displayLabel = [DisplayTitle, VideoRange, VideoRangeType, PixelFormat].join(" ").toLowerCase();
  const bitDepth = video.BitDepth || 0;
  return {
    codec: plain(Codec),
    profile: Profile,
    level: Level,
    container: plain(source.Container || source.Name),
    displayLabel,
    bitDepth,
    highBitDepth: bitDepth > 8 || /\b(10-?bit|12-?bit|p10)\b/.test(displayLabel),
    hdrRange: /\b(hdr|hdr10|dolby vision|dovi|dvhe|hlg)\b/.test(displayLabel),
    rangeType: plain(VideoRangeType),
    // A channel would take the server's whole strength, and longer to begin.
    interlaced: Boolean(IsInterlaced) && source.SupportsTranscoding !== false && !source.LiveStreamId,
    width: video.Width || 0,
    height: video.Height || 0,
  };
};

const plain = (text = "") => text.trim().toLowerCase();

export const isH264 = ({ codec }: VideoTraits) => ["h264", "avc", "avc1"].includes(codec);

/** Every device shows it. Browsers leave combed edges on whatever moves in an interlaced one. */
export const isPlain = (traits: VideoTraits) =>
  isH264(traits) && !traits.highBitDepth && !traits.hdrRange && !traits.interlaced;

export const isHevc = ({ codec }: VideoTraits) => ["hevc", "h265", "hvc1", "hev1"].includes(codec);

export const isInMp4 = ({ container }: VideoTraits) => /\b(mp4|m4v|mov)\b/.test(container);

/** Of a video whose depth the server doesn't state, too. */
export const bitDepthOf = ({ bitDepth, highBitDepth }: VideoTraits) => bitDepth || (highBitDepth ? 10 : 8);

/** Dolby Vision that has no other picture to fall back to. */
export const isBareDolbyVision = ({ rangeType }: VideoTraits) => ["dovi", "doviinvalid"].includes(rangeType);
