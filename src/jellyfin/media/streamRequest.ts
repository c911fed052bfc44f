import { isSensitiveMediaQueryKey } from "../../lib/isSensitiveMediaQueryKey";
import { DirectOperationError } from "../errors";
import { optionalStreamIndex, optionalString } from "../payloadRules";
import { serverPath } from "../request/serverPath";
import type { MediaRequest, StreamTarget } from "./MediaTarget";
import { autoTranscodeVideoBitrate, clampAutoTranscodeDimension, qualityConstraints } from "./quality";

/** Reads a ready media address into its path below the server's address and its query, without any token. */
const parseStreamUrl = (streamUrl: string, serverUrl: string): MediaRequest => {
  const text = streamUrl.trim().replace(/^media:/i, "");
  const isRelative = text.startsWith("/");
  const server = new URL(serverUrl);
  const url = isRelative ? new URL(text, server) : new URL(text);
  if (url.origin !== server.origin) {
    throw new DirectOperationError("streamUrl must point at the configured Jellyfin server.");
  }
  const path = isRelative ? url.pathname : belowBase(url.pathname, server.pathname);
  if (!/^\/(videos|audio)\//i.test(path)) {
    throw new DirectOperationError("streamUrl must point at a Jellyfin media endpoint.");
  }
  const query = new URLSearchParams();
  for (const [name, value] of url.searchParams) {
    if (!isSensitiveMediaQueryKey(name)) query.set(name, value);
  }
  return { path, query };
};

/** A server may live under a path of its own, which an absolute address repeats. */
const belowBase = (path: string, base: string): string => {
  const prefix = base.replace(/\/+$/, "");
  return path.startsWith(`${prefix}/`) ? path.slice(prefix.length) : path;
};

/**
 * Encoders set a key frame every ten seconds at least. In shorter parts there are fewer than the server lists: a film then
 * never ends.
 */
const LONG_PART_SEC = 12;

export const streamRequest = (target: StreamTarget, itemId: string, serverUrl: string): MediaRequest => {
  const sourceId = optionalString(target.mediaSourceId);
  const streamUrl = optionalString(target.streamUrl);
  if (!sourceId && !streamUrl) throw new DirectOperationError("mediaSourceId is required.");
  const request = streamUrl ? parseStreamUrl(streamUrl, serverUrl) : plainStream(target, itemId, sourceId ?? "");
  addChoices(request.query, target, sourceId);
  return request;
};

const plainStream = (target: StreamTarget, itemId: string, sourceId: string): MediaRequest => {
  const limits = qualityConstraints(target.quality);
  if (!limits.transcode && target.forceTranscode !== true) {
    return {
      path: serverPath`/Videos/${itemId}/stream`,
      query: new URLSearchParams({ MediaSourceId: sourceId, Static: "true" }),
    };
  }
  const isHls = target.deliveryMethod === "hls";
  // The server's list of parts repeats all of this for each of them: what is its default anyway stays out.
  const query = new URLSearchParams({
    MediaSourceId: sourceId,
    ...(isHls ? hlsValues(target) : { Container: "mp4", TranscodingContainer: "mp4" }),
    VideoCodec: copiedCodecs(target),
    // The server would copy any H.264 where H.264 is asked for, also of 10 bits, which few players show.
    ...(!isRemuxed(target) && { AllowVideoStreamCopy: "false" }),
    ...((target.soundAnew || target.transcodeMode === "all") && { AllowAudioStreamCopy: "false" }),
    AudioCodec: "aac",
    AudioBitrate: "192000",
    MaxAudioChannels: "2",
  });
  const bitrate = limits.maxBitrate ?? autoTranscodeVideoBitrate(target);
  const height = limits.maxHeight ?? clampAutoTranscodeDimension(target.maxHeight, 4320);
  const width = limits.maxWidth ?? clampAutoTranscodeDimension(target.maxWidth, 7680);
  if (limits.transcode || !copiesUnmeasured(target)) query.set("VideoBitrate", String(bitrate));
  if (height) query.set("MaxHeight", String(height));
  if (width) query.set("MaxWidth", String(width));
  return { path: isHls ? serverPath`/Videos/${itemId}/master.m3u8` : serverPath`/Videos/${itemId}/stream.mp4`, query };
};

const segmentContainer = (target: StreamTarget) => (target.segmentContainer === "ts" ? "ts" : "mp4");

const hlsValues = (target: StreamTarget) => ({
  SegmentContainer: segmentContainer(target),
  EnableTrickplay: "false",
});

const isRemuxed = (target: StreamTarget) => target.transcodeMode === "remux";

/** A whole file is for any device. Transport-stream segments can't carry AV1 and VP9. */
const copiedCodecs = (target: StreamTarget) => {
  if (target.deliveryMethod !== "hls" || !isRemuxed(target)) return "h264";
  return segmentContainer(target) === "ts" ? "hevc,h264" : "av1,hevc,h264,vp9";
};

/**
 * Where a bitrate is asked for, the server converts a picture whose own it doesn't know. But what it converts without
 * one shrinks to a stamp: that has to be certain to be copied.
 */
const copiesUnmeasured = (target: StreamTarget) =>
  isRemuxed(target) &&
  target.subtitleStreamIndex === undefined &&
  copiedCodecs(target)
    .split(",")
    .includes(target.unmeasuredCodec ?? "");

/** The user's tracks and the play session, where a ready address doesn't name them already. */
const addChoices = (query: URLSearchParams, target: StreamTarget, sourceId: string | undefined) => {
  const add = (name: string, value: string | number | undefined) => {
    if (value !== undefined && !hasQueryParam(query, name)) query.set(name, String(value));
  };
  const subtitleIndex = optionalStreamIndex(target.subtitleStreamIndex);
  add("MediaSourceId", sourceId);
  add("PlaySessionId", /^[A-Za-z0-9_-]{1,64}$/.test(target.playSessionId ?? "") ? target.playSessionId : undefined);
  if (query.get("Static") !== "true") add("DeviceId", target.deviceId);
  if (target.keyFramesUnknown && isRemuxed(target)) add("SegmentLength", LONG_PART_SEC);
  add("AudioStreamIndex", optionalStreamIndex(target.audioStreamIndex));
  add("SubtitleStreamIndex", subtitleIndex);
  if (subtitleIndex !== undefined && query.get("Static") !== "true") add("SubtitleMethod", "Encode");
};

const hasQueryParam = (query: URLSearchParams, name: string): boolean =>
  [...query.keys()].some((key) => key.toLowerCase() === name.toLowerCase());
