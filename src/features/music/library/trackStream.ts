import type { MediaTarget } from "../../../jellyfin/media/MediaTarget";
import { serverPath, withQuery } from "../../../jellyfin/request/serverPath";
import { secondsToTicks } from "../../../lib/ticks";
import { needsParts } from "../../../platform/audio/needsParts";
import { randomUuid } from "../../../platform/crypto/randomUuid";

const EVERYWHERE = ["mp3", "aac", "m4a|aac", "m4b|aac"];

const WHERE_PLAYED: [type: string, containers: string[]][] = [
  ['audio/ogg; codecs="opus"', ["opus", "ogg|opus"]],
  ['audio/webm; codecs="opus"', ["webm|opus"]],
  ['audio/ogg; codecs="vorbis"', ["ogg|vorbis"]],
  ['audio/ogg; codecs="flac"', ["ogg|flac"]],
  ["audio/flac", ["flac"]],
  ["audio/wav", ["wav"]],
];

/** What the server may send as it is, in its words: a container, or one and its codec. */
export const audioContainers = (canPlay: (type: string) => boolean): string =>
  [...EVERYWHERE, ...WHERE_PLAYED.flatMap(([type, containers]) => (canPlay(type) ? containers : []))].join(",");

/** MP3 sounds at once; an MP4 would first have to be converted to its end. */
const IN_ONE = { TranscodingProtocol: "http", TranscodingContainer: "mp3", AudioCodec: "mp3" };
const IN_PARTS = { TranscodingProtocol: "hls", TranscodingContainer: "mp4", AudioCodec: "aac" };

type StreamFacts = { serverUrl: string; userId: string; canPlay: (type: string) => boolean; fromSec?: number };

/** The server's own choice between a song's file and a conversion. */
export const trackStream = (trackId: string, { serverUrl, userId, canPlay, fromSec }: StreamFacts): MediaTarget => ({
  kind: "stream",
  itemId: trackId,
  streamUrl:
    serverUrl.replace(/\/$/, "") +
    withQuery(serverPath`/Audio/${trackId}/universal`, {
      UserId: userId,
      MaxStreamingBitrate: 140_000_000,
      Container: audioContainers(canPlay),
      ...(needsParts ? IN_PARTS : IN_ONE),
      EnableRedirection: true,
      EnableRemoteMedia: false,
      // Without a name of its own, a converted song ends every other conversion of this device.
      PlaySessionId: randomUuid(),
      StartTimeTicks: fromSec ? secondsToTicks(fromSec) : undefined,
    }),
});
