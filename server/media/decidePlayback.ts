/*
 * Decides whether a device can play a media source as it is or needs it converted. The source's
 * format, bitrate and chosen subtitles are held against the request and the device's profile, and
 * each mismatch becomes a reason. Without reasons the source goes back with only its streams
 * adapted; with any, direct play is refused and, if the profile names a video target, an address
 * for the conversion is added. Nothing is kept between calls, and the source passed in is copied
 * rather than changed.
 */
import type { DeviceProfile, MediaStream } from "@jellyfin/sdk/lib/generated-client/models";
import type { Fields } from "../fields";
import { withDashes } from "../formats";
import type { ItemSource } from "../library/mediaSources";

type Wish = {
  itemId: string;
  playSessionId: string;
  deviceId: string;
  token: string;
  /** The body of the request. */
  body: Fields;
};

const DEFAULT_BITRATE = 8_000_000;

/** Lists of formats are texts parted by commas; an empty one takes everything. */
const accepts = (list: string | null | undefined, name: string | null | undefined) =>
  !list ||
  list
    .toLowerCase()
    .split(",")
    .includes((name ?? "").toLowerCase());

/**
 * An index that is missing or belongs to no stream of this type falls back to the first of the
 * type. Without any such stream the result is undefined.
 */
const streamAt = (source: ItemSource, type: MediaStream["Type"], index: number | undefined) => {
  const streams = source.MediaStreams.filter(({ Type }) => Type === type);
  return streams.find(({ Index }) => Index === index) ?? streams[0];
};

const reasonsAgainst = (source: ItemSource, profile: DeviceProfile, { body }: Wish) => {
  const video = streamAt(source, "Video", undefined);
  const audio = streamAt(source, "Audio", body.number("AudioStreamIndex"));
  const subtitleIndex = body.number("SubtitleStreamIndex");
  const subtitle = source.MediaStreams.find(({ Index, Type }) => Type === "Subtitle" && Index === subtitleIndex);
  // The request's limit goes before the profile's. With neither, a source of 10,000,000 exceeds
  // the default of 8,000,000 and is converted.
  const limit = body.number("MaxStreamingBitrate") ?? profile.MaxStreamingBitrate ?? DEFAULT_BITRATE;
  const formats = (profile.DirectPlayProfiles ?? []).filter(({ Type }) => Type === "Video");
  // Each filter narrows the list before it, so one and the same profile has to take container,
  // picture and sound. If a device takes mp4 with h264 and mkv with hevc, an mkv with h264 leaves
  // one entry here and none in the next list: VideoCodecNotSupported.
  const contained = formats.filter(({ Container }) => accepts(Container, source.Container));
  const seen = contained.filter(({ VideoCodec }) => accepts(VideoCodec, video?.Codec));
  const heard = seen.filter(({ AudioCodec }) => accepts(AudioCodec, audio?.Codec));
  // Of the three reasons about formats at most one is given, the first that fails, as an empty
  // list empties those after it. Bitrate and subtitles are judged independently and can add
  // theirs.
  return [
    ...(contained.length ? [] : ["ContainerNotSupported"]),
    ...(contained.length && !seen.length ? ["VideoCodecNotSupported"] : []),
    ...(seen.length && !heard.length ? ["AudioCodecNotSupported"] : []),
    ...((source.Bitrate ?? 0) > limit ? ["ContainerBitrateExceedsLimit"] : []),
    ...(subtitle && !subtitle.IsTextSubtitleStream ? ["SubtitleCodecNotSupported"] : []),
  ];
};

const transcoding = (source: ItemSource, profile: DeviceProfile, wish: Wish, reasons: readonly string[]) => {
  // The first video entry decides, and later ones aren't considered.
  const target = profile.TranscodingProfiles?.find(({ Type }) => Type === "Video");
  if (!target) return { SupportsTranscoding: false };
  const { body, itemId, deviceId, playSessionId, token } = wish;
  const hls = target.Protocol === "hls";
  // The conversion is asked for later by its address, so the choice of tracks, the session and the
  // token travel in the query. Subtitles are mentioned only if the request named them, and are
  // then to be drawn into the picture.
  const query = new URLSearchParams({
    DeviceId: deviceId,
    MediaSourceId: source.Id,
    VideoCodec: target.VideoCodec ?? "h264",
    AudioCodec: target.AudioCodec ?? "aac",
    AudioStreamIndex: String(body.number("AudioStreamIndex") ?? source.DefaultAudioStreamIndex),
    ...(body.has("SubtitleStreamIndex") && {
      SubtitleStreamIndex: String(body.number("SubtitleStreamIndex")),
      SubtitleMethod: "Encode",
    }),
    ...(hls && { SegmentContainer: target.Container ?? "ts" }),
    PlaySessionId: playSessionId,
    ApiKey: token,
    TranscodeReasons: reasons.join(),
  });
  return {
    SupportsTranscoding: true,
    TranscodingContainer: target.Container,
    TranscodingSubProtocol: target.Protocol,
    TranscodingUrl: `/videos/${withDashes(itemId)}/${hls ? "master.m3u8" : `stream.${target.Container}`}?${query}`,
  };
};

const withSubtitleAddresses = (source: ItemSource, profile: DeviceProfile, { itemId, token }: Wish): MediaStream[] => {
  const external = profile.SubtitleProfiles?.some(({ Format, Method }) => Format === "vtt" && Method === "External");
  return source.MediaStreams.map((stream) => {
    if (stream.Type !== "Subtitle") return stream;
    // An address of its own needs both a text track and a profile that takes external vtt. Other
    // subtitles are marked as drawn in.
    if (!external || !stream.IsTextSubtitleStream) return { ...stream, DeliveryMethod: "Encode" };
    const path = `/Videos/${withDashes(itemId)}/${source.Id}/Subtitles/${stream.Index}/0/Stream.vtt`;
    return { ...stream, DeliveryMethod: "External", DeliveryUrl: `${path}?ApiKey=${token}`, IsExternalUrl: false };
  });
};

/** How a device with this profile gets a source: as it is, or converted at the address given. */
export const decidePlayback = (source: ItemSource, profile: DeviceProfile, wish: Wish): ItemSource => {
  const reasons = reasonsAgainst(source, profile, wish);
  const MediaStreams = withSubtitleAddresses(source, profile, wish);
  if (!reasons.length) return { ...source, MediaStreams };
  const refused = { SupportsDirectPlay: false, SupportsDirectStream: false };
  // The order matters: the refusals have to come after the source to override its own flags.
  return { ...source, ...refused, ...transcoding(source, profile, wish, reasons), MediaStreams };
};
