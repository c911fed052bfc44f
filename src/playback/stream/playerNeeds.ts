import type { JellyfinMediaSource, JellyfinMediaStream } from "../../jellyfin/items";
import type { StreamTarget } from "../../jellyfin/media/MediaTarget";
import type { PlayingDevice } from "../../platform/media/types";
import type { CastProfile, PlayingAs, Refused } from "../../source/contract/playback";
import type { SubtitleWishes } from "../../source/playbackRules/pickSubtitle";
import { analyzeVideoForWebPlayback } from "../decision/analyzeVideoForWebPlayback";
import { castPlaysAudio, castVideoDecision } from "../decision/castVideo";
import type { PlaybackDecision } from "../decision/PlaybackDecision";
import { shouldTranscodeAudioForPlayer } from "../decision/shouldTranscodeAudioForPlayer";
import { videoTraits } from "../decision/videoTraits";
import { type CastSubtitleChoice, castSubtitleChoice } from "../tracks/castSubtitleChoice";
import { subtitlesOf } from "../tracks/toTracks";
import { buildAutoTranscodeHints, type TranscodeHints } from "./buildAutoTranscodeHints";

/** What one player, this device's or a receiver's, asks of the server for one source. */
type PlayerNeeds = {
  video: PlaybackDecision;
  audioConverted: boolean;
  subtitle: CastSubtitleChoice;
  serverUrl?: string;
  hints(method: PlayingAs["method"]): TranscodeHints & Pick<StreamTarget, "segmentContainer">;
};

/** Shows what every device does, and nothing else. */
const PLAINEST: PlayingDevice = { kind: "browser", media: {}, distrustsAudio: true };

export const deviceNeeds = (
  source: JellyfinMediaSource,
  audio: JellyfinMediaStream | undefined,
  device: PlayingDevice,
  refused?: Refused,
): PlayerNeeds => {
  const segmentContainer = device.kind === "native" ? "ts" : undefined;
  // A page's element fails alike for a file and for a bad moment of the server, and has said before what it plays.
  const mayRefuse = device.kind === "native" || (device.kind === "formats" && device.unasked);
  const judged = refused === "file" && mayRefuse ? PLAINEST : device;
  const video = analyzeVideoForWebPlayback(source, judged);
  const isAsItIs = refused === undefined || refused === "file";
  return {
    video: isAsItIs
      ? video
      : { ...video, needsRemux: true, needsEncode: video.needsEncode || refused === "media", reason: "refused" },
    audioConverted: shouldTranscodeAudioForPlayer(audio?.Codec, judged),
    subtitle: {},
    serverUrl: isAsItIs ? serverStreamUrl(source, segmentContainer) : undefined,
    hints: () => ({ ...buildAutoTranscodeHints(source), segmentContainer }),
  };
};

/** A receiver shows one subtitle track at most, which has to be chosen before it starts. */
export const receiverNeeds = (
  source: JellyfinMediaSource,
  audio: JellyfinMediaStream | undefined,
  profile: CastProfile,
  wishes: SubtitleWishes,
): PlayerNeeds => ({
  video: castVideoDecision(videoTraits(source), profile),
  audioConverted: !castPlaysAudio(audio?.Codec, profile),
  subtitle: castSubtitleChoice(subtitlesOf(source), wishes),
  hints(method) {
    const { videoBitrate, maxWidth = Infinity, maxHeight = Infinity } = buildAutoTranscodeHints(source);
    const encodes = method === "transcode";
    return {
      videoBitrate,
      maxWidth: Math.min(maxWidth, encodes ? profile.h264MaxWidth : profile.maxWidth),
      maxHeight: Math.min(maxHeight, encodes ? profile.h264MaxHeight : profile.maxHeight),
    };
  },
});

/** The HLS address that the server itself offers for a source. `segments` names the container that a player needs. */
const serverStreamUrl = (
  { TranscodingUrl = "", TranscodingSubProtocol }: JellyfinMediaSource,
  segments: string | undefined,
): string | undefined => {
  const url = TranscodingUrl.trim();
  const isHls = TranscodingSubProtocol === "hls" || /\.m3u8/i.test(url);
  if (!url || !isHls) return undefined;
  return segments ? withSegmentContainer(url, segments) : url;
};

const withSegmentContainer = (url: string, container: string) => {
  const named = /([?&]SegmentContainer=)[^&]*/i;
  if (named.test(url)) return url.replace(named, `$1${container}`);
  return `${url}${url.includes("?") ? "&" : "?"}SegmentContainer=${container}`;
};
