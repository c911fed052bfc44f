import type { MediaOperations, PlaybackReport, SendRequest } from "../JellyfinClient";
import type { Connection } from "../request/createConnection";
import { jsonInit } from "../request/jsonInit";
import { serverPath, withQuery } from "../request/serverPath";
import { createTickets } from "./createTickets";
import { MAX_BITRATE } from "./quality";
import { mapMediaSegments, mapPluginSegments } from "./skipSegments";

const NO_LIMIT = 1_000_000_000;

/** Without any format for conversions, the server would say nothing of limits. */
const PLAYS_ALL = {
  MaxStreamingBitrate: NO_LIMIT,
  DirectPlayProfiles: [{ Type: "Video" }],
  TranscodingProfiles: [{ Type: "Video", Container: "ts", Protocol: "hls", VideoCodec: "h264", AudioCodec: "aac" }],
};

export const createMediaOperations = (connection: Connection, request: SendRequest): MediaOperations => {
  /** The last ones may be sent by a page that closes. */
  const tell = async (path: string, init: RequestInit) => {
    await request(path, { ...init, keepalive: true }, undefined, "text");
  };
  const report = (path: string) => (body: PlaybackReport) => tell(path, jsonInit(body));

  return {
    ...createTickets(connection, request),
    getPlaybackInfo: async (itemId, userId, options = {}) => {
      const { isPlayback = false, mediaSourceId, startTimeTicks = 0, playsAll = false } = options;
      const path = withQuery(serverPath`/Items/${itemId}/PlaybackInfo`, {
        UserId: userId,
        IsPlayback: isPlayback,
        AutoOpenLiveStream: true,
        EnableAllMediaSources: true,
        MediaSourceId: mediaSourceId || undefined,
      });
      if (!isPlayback) return request(path);
      const body = {
        UserId: userId,
        IsPlayback: true,
        MediaSourceId: mediaSourceId || undefined,
        EnableDirectPlay: true,
        EnableDirectStream: true,
        EnableTranscoding: true,
        EnableAllMediaSources: true,
        AutoOpenLiveStream: true,
        StartTimeTicks: Math.max(0, startTimeTicks),
        ...(playsAll
          ? { DeviceProfile: PLAYS_ALL, MaxStreamingBitrate: NO_LIMIT }
          : { MaxStreamingBitrate: MAX_BITRATE }),
      };
      return request(path, jsonInit(body));
    },
    reportPlaybackStart: report("/Sessions/Playing"),
    reportPlaybackProgress: report("/Sessions/Playing/Progress"),
    reportPlaybackStop: report("/Sessions/Playing/Stopped"),
    endConversion: (playSessionId) =>
      tell(withQuery("/Videos/ActiveEncodings", { deviceId: connection.options.deviceId, playSessionId }), {
        method: "DELETE",
      }),
    getMediaSegments: async (itemId) => {
      try {
        const reply = await request<{ Items?: unknown[] }>(serverPath`/MediaSegments/${itemId}`);
        return mapMediaSegments(reply.Items ?? []);
      } catch {
        return [];
      }
    },
    getPluginSkipSegments: async (itemId) => {
      const reply = await request<{ segments?: unknown } | undefined>(serverPath`/Velmoria/Segments/${itemId}`);
      return mapPluginSegments(reply?.segments);
    },
  };
};
