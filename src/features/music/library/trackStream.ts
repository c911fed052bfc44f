import type { MediaTarget } from "../../../jellyfin/media/MediaTarget";
import { serverPath, withQuery } from "../../../jellyfin/request/serverPath";
import { secondsToTicks } from "../../../lib/ticks";
import { needsParts } from "../../../platform/audio/needsParts";

/** MP3 sounds at once; an MP4 would first have to be converted to its end. */
const IN_ONE = { TranscodingProtocol: "http", TranscodingContainer: "mp3", AudioCodec: "mp3" };
const IN_PARTS = { TranscodingProtocol: "hls", TranscodingContainer: "mp4", AudioCodec: "aac" };

type StreamFacts = { serverUrl: string; userId: string; containers: string; fromSec?: number };

/** The server's own choice between a song's file and a conversion. */
export const trackStream = (trackId: string, { serverUrl, userId, containers, fromSec }: StreamFacts): MediaTarget => ({
  kind: "stream",
  itemId: trackId,
  streamUrl:
    serverUrl.replace(/\/$/, "") +
    withQuery(serverPath`/Audio/${trackId}/universal`, {
      UserId: userId,
      MaxStreamingBitrate: 140_000_000,
      Container: containers,
      ...(needsParts ? IN_PARTS : IN_ONE),
      EnableRedirection: true,
      EnableRemoteMedia: false,
      StartTimeTicks: fromSec ? secondsToTicks(fromSec) : undefined,
    }),
});
