import type { MediaTarget } from "../../../jellyfin/media/MediaTarget";
import { serverPath, withQuery } from "../../../jellyfin/request/serverPath";
import { secondsToTicks } from "../../../lib/ticks";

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
      // MP3 sounds at once; an MP4 would first have to be converted to its end.
      TranscodingContainer: "mp3",
      TranscodingProtocol: "http",
      AudioCodec: "mp3",
      EnableRedirection: true,
      EnableRemoteMedia: false,
      StartTimeTicks: fromSec ? secondsToTicks(fromSec) : undefined,
    }),
});
