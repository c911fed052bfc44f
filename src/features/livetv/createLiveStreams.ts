import { errorStatus } from "../../jellyfin/errors";
import type { JellyfinMediaSource } from "../../jellyfin/items";
import { serverPath, withQuery } from "../../jellyfin/request/serverPath";
import { within } from "../../lib/within";
import { playingDevice } from "../../platform/media/playingDevice";
import type { PlayingDevice } from "../../platform/media/types";
import { analyzeVideoForWebPlayback } from "../../playback/decision/analyzeVideoForWebPlayback";
import { everyBrowser } from "../../playback/decision/everyBrowser";
import { shouldTranscodeAudioForPlayer } from "../../playback/decision/shouldTranscodeAudioForPlayer";
import { buildAutoTranscodeHints } from "../../playback/stream/buildAutoTranscodeHints";
import type { LiveStream, LiveTvOperations } from "../../source/contract/livetv";
import type { SourceContext } from "../../source/SourceContext";

/** A server with one tuner can't open a channel before it has closed the last. */
const CLOSING_MS = 3000;

/** The server has one answer to both. */
const NOT_RECEIVED = "The channel is off the air, or all tuners are in use.";

const needsConversion = (source: JellyfinMediaSource, device: PlayingDevice) => {
  const audio = source.MediaStreams?.find(({ Type }) => Type === "Audio");
  const plain = everyBrowser(device);
  return shouldTranscodeAudioForPlayer(audio?.Codec, plain) || analyzeVideoForWebPlayback(source, plain).needsEncode;
};

type Opened = Pick<LiveStream, "liveStreamId" | "playSessionId">;

const streamPath = (
  channelId: string,
  source: JellyfinMediaSource,
  playSessionId: string | undefined,
  encodes: boolean,
) =>
  source.TranscodingUrl?.trim() ||
  withQuery(serverPath`/videos/${channelId}/master.m3u8`, {
    MediaSourceId: source.Id,
    LiveStreamId: source.LiveStreamId,
    PlaySessionId: playSessionId,
    VideoCodec: encodes ? "h264" : "h264,hevc",
    // Without a bitrate, a converted picture shrinks to a stamp; with one, the server converts what it could copy.
    VideoBitrate: encodes ? buildAutoTranscodeHints(source).videoBitrate : undefined,
    AudioCodec: "aac",
    AudioBitrate: 192_000,
    SegmentContainer: "ts",
    MinSegments: 1,
    BreakOnNonKeyFrames: "True",
    MaxAudioChannels: 2,
    TranscodingMaxAudioChannels: 2,
  });

/** Opens channels on the server and closes them again: an open one holds a tuner, whether it is watched or not. */
export const createLiveStreams = (
  context: SourceContext,
  device: () => PlayingDevice = playingDevice,
): Pick<LiveTvOperations, "getLiveStream" | "closeLiveStream"> => {
  const closings = new Set<Promise<void>>();

  const close = async ({ liveStreamId, playSessionId }: Opened) => {
    const client = context.client();
    const closePath = withQuery("/LiveStreams/Close", { liveStreamId });
    // The last requests of a page that closes, which has no time for one after the other.
    await Promise.allSettled([
      playSessionId && client.endConversion(playSessionId),
      liveStreamId && client.request(closePath, { method: "POST", keepalive: true }, undefined, "text"),
    ]);
  };

  const closeLiveStream = async (stream: Opened) => {
    const closing = close(stream);
    closings.add(closing);
    await closing;
    closings.delete(closing);
  };

  return {
    closeLiveStream,

    async getLiveStream(channelId) {
      const { userId } = context.session();
      await within(CLOSING_MS, Promise.all(closings));
      const client = context.client();
      const { MediaSources = [], PlaySessionId } = await client
        .getPlaybackInfo(channelId, userId, { isPlayback: true })
        .catch((error) => {
          throw errorStatus(error) === 500 ? new Error(NOT_RECEIVED) : error;
        });
      const [source] = MediaSources;
      if (!source) throw new Error("This channel isn't available right now.");

      const opened = { playSessionId: PlaySessionId, liveStreamId: source.LiveStreamId };
      const encodes = needsConversion(source, device());
      try {
        const { url } = await client.createMediaTicket({
          kind: "stream",
          itemId: channelId,
          mediaSourceId: source.Id,
          playSessionId: PlaySessionId,
          audioStreamIndex: source.MediaStreams?.find(({ Type }) => Type === "Audio")?.Index,
          deliveryMethod: "hls",
          forceTranscode: true,
          transcodeMode: encodes ? "encode" : "remux",
          streamUrl: streamPath(channelId, source, PlaySessionId, encodes),
        });
        return { url, kind: "hls", ...opened };
      } catch (error) {
        void closeLiveStream(opened);
        throw error;
      }
    },
  };
};
