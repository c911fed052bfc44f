import type { MediaTarget } from "../../../jellyfin/media/MediaTarget";
import { serverPath, withQuery } from "../../../jellyfin/request/serverPath";
import { secondsToTicks } from "../../../lib/ticks";
import { guessesPlaces } from "../../../platform/audio/guessesPlaces";
import { needsParts } from "../../../platform/audio/needsParts";
import { randomUuid } from "../../../platform/crypto/randomUuid";
import type { SoundWish } from "../../../source/contract/music";

/** Each with its codecs: MP2 comes as .mp3, and a WAV may hold DTS, which would be played as noise. */
const MP3 = "mp3|mp3";
const EVERYWHERE = ["aac", "m4a|aac", "m4b|aac"];

const WHERE_PLAYED: [type: string, containers: string[]][] = [
  ['audio/ogg; codecs="opus"', ["opus", "ogg|opus"]],
  ['audio/webm; codecs="opus"', ["webm|opus"]],
  ['audio/ogg; codecs="vorbis"', ["ogg|vorbis"]],
  ['audio/ogg; codecs="flac"', ["ogg|flac"]],
  ["audio/flac", ["flac"]],
  ["audio/wav", ["wav|pcm_u8|pcm_s16le|pcm_s24le|pcm_s32le|pcm_f32le"]],
];

/** What the server may send as it is, in its words: a container, or one and its codec. */
export const audioContainers = (canPlay: (type: string) => boolean, withoutMp3 = false): string =>
  [
    ...(withoutMp3 ? [] : [MP3]),
    ...EVERYWHERE,
    ...WHERE_PLAYED.flatMap(([type, containers]) => (canPlay(type) ? containers : [])),
  ].join(",");

/** MP3 sounds at once; an MP4 would first have to be converted to its end. */
const IN_ONE = { TranscodingProtocol: "http", TranscodingContainer: "mp3", AudioCodec: "mp3" };
const IN_PARTS = { TranscodingProtocol: "hls", TranscodingContainer: "mp4", AudioCodec: "aac" };

type StreamFacts = SoundWish & { serverUrl: string; userId: string; canPlay: (type: string) => boolean };

/** The server's own choice between a song's file and a conversion. */
export const trackStream = (
  trackId: string,
  { serverUrl, userId, canPlay, fromSec, converted, exact }: StreamFacts,
): MediaTarget => ({
  kind: "stream",
  itemId: trackId,
  streamUrl:
    serverUrl.replace(/\/$/, "") +
    withQuery(serverPath`/Audio/${trackId}/universal`, {
      UserId: userId,
      MaxStreamingBitrate: 140_000_000,
      Container: converted ? undefined : audioContainers(canPlay, exact && guessesPlaces()),
      ...(needsParts ? IN_PARTS : IN_ONE),
      EnableRedirection: true,
      EnableRemoteMedia: false,
      // Without a name of its own, a converted song ends every other conversion of this device.
      PlaySessionId: randomUuid(),
      StartTimeTicks: fromSec ? secondsToTicks(fromSec) : undefined,
    }),
});
