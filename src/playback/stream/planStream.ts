import type { JellyfinMediaSource } from "../../jellyfin/items";
import type { StreamTarget } from "../../jellyfin/media/MediaTarget";
import type { PlayingDevice } from "../../platform/media/types";
import type { PlaybackOptions, PlayingAs } from "../../source/contract/playback";
import type { Locks, Settings } from "../../source/contract/settings";
import { type AutoMbps, SMALL_MBPS } from "../../source/playbackRules/createAutoLimit";
import { languagesFor } from "../../source/playbackRules/languages";
import { playingAsReasons } from "../../source/playbackRules/playingAs";
import { capApplies, qualityCapMbps, qualityFor, qualityLockedByAdmin } from "../../source/playbackRules/quality";
import type { PlaybackDecision } from "../decision/PlaybackDecision";
import { videoStreamOf } from "../decision/videoTraits";
import { chooseAudio } from "../tracks/chooseAudio";
import { soundsOf } from "../tracks/toTracks";
import { statedBitrate, unmeasuredCodec } from "./buildAutoTranscodeHints";
import { deviceNeeds, receiverNeeds } from "./playerNeeds";
import { playsOnlyAsItIs } from "./refusalOf";

const MEGA = 1_000_000;
const SMALL_WIDTH = 960;

type StreamNeeds = {
  video: PlaybackDecision;
  audioConverted: boolean;
  otherAudio: boolean;
  isCapped: boolean;
  /** Subtitles have to be drawn into the picture. */
  burnsIn: boolean;
  /** An address that the server offers for the whole source. */
  serverUrl?: string;
};

type StreamDecision = {
  /** All but "direct" come as HLS. */
  method: PlayingAs["method"];
  /** The server's own address, where it gives what is needed. */
  streamUrl?: string;
};

const decideStream = (needs: StreamNeeds): StreamDecision => {
  const { video, audioConverted, otherAudio, isCapped, burnsIn, serverUrl } = needs;
  const encodes = video.needsEncode || isCapped || burnsIn;
  const repackages = video.needsRemux || audioConverted || otherAudio || serverUrl !== undefined;
  if (!encodes && !repackages) return { method: "direct" };
  // It is made for the first audio track and without a cap, and may convert a picture that the device shows as it is.
  const isAsNeeded = !otherAudio && !video.remuxInHls && !isCapped && !burnsIn;
  return { method: encodes ? "transcode" : "remux", ...(isAsNeeded && serverUrl && { streamUrl: serverUrl }) };
};

type StreamWishes = {
  options: Pick<PlaybackOptions, "audioTrackId" | "describedIn" | "quality" | "refused" | "cast">;
  device: PlayingDevice;
  /** Absent when they can't be read. */
  settings?: Settings;
  locks?: Locks;
  anime: boolean;
  /** What the server allows, where the source has more. */
  mostBps?: number;
  /** What "Auto" allows itself of such a stream, once more has come too slowly. */
  autoMbps?: AutoMbps;
};

const wholeBitrate = (source: JellyfinMediaSource) => source.Bitrate ?? statedBitrate(source);

/** How one source is streamed: what to ask the server for, and what to tell the player about it. */
export const planStream = (source: JellyfinMediaSource, wishes: StreamWishes) => {
  const { options, device, settings, locks, anime, mostBps } = wishes;
  const { audioLanguage, subtitleLanguage } = languagesFor(settings, anime);
  // Better another language and more data than no film.
  const asItIs = playsOnlyAsItIs(source);
  const { chosen: audio, isOther: otherAudio } = chooseAudio(soundsOf(source), {
    trackId: options.audioTrackId,
    describedIn: options.describedIn,
    language: asItIs ? "" : audioLanguage,
  });
  const needs = options.cast
    ? receiverNeeds(source, audio, options.cast, {
        mode: settings?.subtitleMode,
        subtitleLanguage,
        audioLanguage: audio?.Language,
      })
    : deviceNeeds(source, audio, device, options.refused);
  const { video, audioConverted, serverUrl, subtitle } = needs;

  const quality = qualityFor(options.quality, settings, locks);
  const mayConvert = source.SupportsTranscoding !== false;
  const mayLower = quality === "auto" && !options.cast && mayConvert;
  const autoMbps = mayLower
    ? wishes.autoMbps?.({ encodes: video.needsEncode, bitrate: wholeBitrate(source) })
    : undefined;
  const caps = [
    mayConvert && capApplies(quality, statedBitrate(source)) && qualityCapMbps(quality),
    mostBps && Math.max(1, Math.floor(mostBps / MEGA)),
    autoMbps,
  ].filter((cap) => typeof cap === "number");
  const isCapped = !asItIs && caps.length > 0;
  const capMbps = isCapped ? Math.min(...caps) : undefined;
  const { method, streamUrl } = decideStream({
    video,
    audioConverted,
    otherAudio,
    isCapped,
    burnsIn: subtitle.burnIn !== undefined,
    serverUrl,
  });

  const picture = videoStreamOf(source);
  const isAutoCap = capMbps !== undefined && capMbps === autoMbps;
  const hints = needs.hints(method);
  if (isAutoCap && capMbps <= SMALL_MBPS) hints.maxWidth = Math.min(hints.maxWidth ?? Infinity, SMALL_WIDTH);
  const fullBps = method === "transcode" ? hints.videoBitrate : (wholeBitrate(source) ?? hints.videoBitrate);
  const target: Omit<StreamTarget, "itemId"> = {
    kind: "stream",
    mediaSourceId: source.Id,
    audioStreamIndex: audio?.Index,
    subtitleStreamIndex: subtitle.burnIn,
    quality: capMbps ? `${capMbps}M` : "auto",
    // Without this the server sends the file itself, whatever else it is asked for.
    forceTranscode: method !== "direct",
    deliveryMethod: method === "direct" ? "direct" : "hls",
    transcodeMode: options.refused === "media" ? "all" : method === "transcode" ? "encode" : "remux",
    keyFramesUnknown: method === "remux" && !/\.mkv$/i.test(source.Path ?? ""),
    unmeasuredCodec: unmeasuredCodec(source),
    streamUrl,
    ...hints,
  };
  const reasons = playingAsReasons({
    videoReason: video.reason,
    codec: picture?.Codec,
    container: source.Container,
    audioCodec: audio?.Codec,
    audioConverted,
    audioTrack: otherAudio,
    capMbps,
    isAutoCap,
  });
  return {
    target,
    method,
    reasons,
    audio,
    quality,
    mbps: mayLower ? (capMbps ?? (fullBps && fullBps / MEGA)) : undefined,
    isQualityLocked: qualityLockedByAdmin(locks),
    castTextTrackId: subtitle.textTrackId,
  };
};
