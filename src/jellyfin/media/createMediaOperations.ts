import type { PlaybackInfo } from "../replies";
import type { Connection } from "../request/createConnection";
import { jsonInit } from "../request/jsonInit";
import { serverPath, withQuery } from "../request/serverPath";
import { createTickets } from "./createTickets";
import { MAX_BITRATE } from "./quality";
import { mapMediaSegments, mapPluginSegments } from "./skipSegments";

type PlaybackInfoOptions = {
  isPlayback?: boolean;
  mediaSourceId?: string;
  startTimeTicks?: number;
  /** As a device that plays everything: what it may not have as it is exceeds a limit of the server's. */
  playsAll?: boolean;
  /** Nothing is opened for the answer that would have to be closed again. */
  onlyAsks?: boolean;
};

export type PlaybackReport = {
  UserId?: string;
  ItemId: string;
  MediaSourceId?: string;
  PositionTicks: number;
  IsPaused?: boolean;
  IsMuted?: boolean;
  VolumeLevel?: number;
  PlayMethod?: "Transcode" | "DirectPlay";
  RepeatMode?: string;
  CanSeek?: boolean;
  AudioStreamIndex?: number;
  PlaySessionId?: string;
  /** From such a stop the server takes no place. */
  Failed?: boolean;
};

const NO_LIMIT = 1_000_000_000;

/** Without any format for conversions, the server would say nothing of limits. */
const PLAYS_ALL = {
  MaxStreamingBitrate: NO_LIMIT,
  DirectPlayProfiles: [{ Type: "Video" }],
  TranscodingProfiles: [{ Type: "Video", Container: "ts", Protocol: "hls", VideoCodec: "h264", AudioCodec: "aac" }],
};

export const createMediaOperations = (connection: Connection) => {
  const { request } = connection;
  /** The last ones may be sent by a page that closes. */
  const tell = async (path: string, init: RequestInit) => {
    await request(path, { ...init, keepalive: true }, undefined, "text");
  };
  const report = (path: string) => (body: PlaybackReport) => tell(path, jsonInit(body));

  return {
    ...createTickets(connection),
    getPlaybackInfo: async (itemId: string, userId: string, options: PlaybackInfoOptions = {}) => {
      const { isPlayback = false, mediaSourceId, startTimeTicks = 0, playsAll = false, onlyAsks = false } = options;
      const path = withQuery(serverPath`/Items/${itemId}/PlaybackInfo`, {
        UserId: userId,
        IsPlayback: isPlayback,
        AutoOpenLiveStream: !onlyAsks,
        EnableAllMediaSources: true,
        MediaSourceId: mediaSourceId || undefined,
      });
      if (!isPlayback) return request<PlaybackInfo>(path);
      const body = {
        UserId: userId,
        IsPlayback: true,
        MediaSourceId: mediaSourceId || undefined,
        EnableDirectPlay: true,
        EnableDirectStream: true,
        EnableTranscoding: true,
        EnableAllMediaSources: true,
        AutoOpenLiveStream: !onlyAsks,
        StartTimeTicks: Math.max(0, startTimeTicks),
        ...(playsAll
          ? { DeviceProfile: PLAYS_ALL, MaxStreamingBitrate: NO_LIMIT }
          : { MaxStreamingBitrate: MAX_BITRATE }),
      };
      return request<PlaybackInfo>(path, jsonInit(body));
    },
    reportPlaybackStart: report("/Sessions/Playing"),
    reportPlaybackProgress: report("/Sessions/Playing/Progress"),
    reportPlaybackStop: report("/Sessions/Playing/Stopped"),
    /** Ends what the server converts for this device, and has it delete what it made. */
    endConversion: (playSessionId: string) =>
      tell(withQuery("/Videos/ActiveEncodings", { deviceId: connection.options.deviceId, playSessionId }), {
        method: "DELETE",
      }),
    /** Empty also when the server can't say. */
    getMediaSegments: async (itemId: string) => {
      try {
        const reply = await request<{ Items?: unknown[] }>(serverPath`/MediaSegments/${itemId}`);
        return mapMediaSegments(reply.Items ?? []);
      } catch {
        return [];
      }
    },
    getPluginSkipSegments: async (itemId: string) => {
      const reply = await request<{ segments?: unknown } | undefined>(serverPath`/Velmoria/Segments/${itemId}`);
      return mapPluginSegments(reply?.segments);
    },
  };
};
