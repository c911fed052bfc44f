import { errorStatus } from "../../jellyfin/errors";
import type { JellyfinMediaSource } from "../../jellyfin/items";
import { serverPath, withQuery } from "../../jellyfin/request/serverPath";
import { within } from "../../lib/within";
import { playingDevice } from "../../platform/media/playingDevice";
import type { PlayingDevice } from "../../platform/media/types";
import { listenToPage } from "../../platform/page";
import { analyzeVideoForWebPlayback } from "../../playback/decision/analyzeVideoForWebPlayback";
import { everyBrowser } from "../../playback/decision/everyBrowser";
import { shouldTranscodeAudioForPlayer } from "../../playback/decision/shouldTranscodeAudioForPlayer";
import { buildAutoTranscodeHints } from "../../playback/stream/buildAutoTranscodeHints";
import type { LiveStream, LiveTvOperations } from "../../source/contract/livetv";
import { autoMbps, qualityLoaded, useQualityStore } from "../../source/playbackRules/instances";
import { capApplies, qualityCapMbps, qualityFor } from "../../source/playbackRules/quality";
import type { SourceContext } from "../../source/SourceContext";

/** A server with one tuner can't open a channel before it has closed the last, nor while it opens another. */
const TUNER_MS = 8000;

/** The server has one answer to both. */
const NOT_RECEIVED = "The channel is off the air, or all tuners are in use.";

const LEFT = "The channel was left.";

const streamOf = (source: JellyfinMediaSource, type: "Video" | "Audio") =>
  source.MediaStreams?.find(({ Type }) => Type === type);

/** What every device of the server's choosing plays. */
const COPIED = ["h264", "hevc"];

const needsNewPicture = (source: JellyfinMediaSource, device: PlayingDevice) => {
  const codec = streamOf(source, "Video")?.Codec?.toLowerCase();
  const isForeign = codec !== undefined && !COPIED.includes(codec);
  return isForeign || analyzeVideoForWebPlayback(source, everyBrowser(device)).needsEncode;
};

const needsNewSound = (source: JellyfinMediaSource, device: PlayingDevice) =>
  shouldTranscodeAudioForPlayer(streamOf(source, "Audio")?.Codec, everyBrowser(device));

/** The server's own television, as the ids of its streams name it. */
const OWN_SERVICE = "af999c25a00715699361240d4c6c7a53";

/** The id that the stream will have once the server has opened it, which takes seconds. */
const idBeforehand = ({ OpenToken = "", Id }: JellyfinMediaSource) =>
  OpenToken ? [OpenToken.split("_")[0], OWN_SERVICE, Id].join("_") : undefined;

type Opened = Pick<LiveStream, "liveStreamId" | "playSessionId">;

type Picture = { encodes: boolean; copies: boolean; capMbps?: number };

/** Without a bitrate, a converted picture shrinks to a stamp; with one, the server converts what it could copy. */
const pictureValues = (source: JellyfinMediaSource, { encodes, copies, capMbps }: Picture) => {
  if (!encodes && !capMbps) return { VideoCodec: COPIED.join() };
  return {
    VideoCodec: "h264",
    VideoBitrate: capMbps ? capMbps * 1_000_000 : buildAutoTranscodeHints(source).videoBitrate,
    // The server copies a broadcast whose own bitrate it doesn't know, whatever it is asked for.
    ...(!copies && { AllowVideoStreamCopy: "false" }),
  };
};

/**
 * The server looks at a broadcast for three seconds. Where that shows it no picture, its first list names one that no
 * player knows; the list of parts names none.
 */
const listOf = (source: JellyfinMediaSource) => {
  const video = streamOf(source, "Video");
  return video && !video.Width ? "live.m3u8" : "master.m3u8";
};

const streamPath = (
  channelId: string,
  source: JellyfinMediaSource,
  playSessionId: string | undefined,
  picture: Picture,
) =>
  (picture.copies && source.TranscodingUrl?.trim()) ||
  withQuery(serverPath`/videos/${channelId}/${listOf(source)}`, {
    MediaSourceId: source.Id,
    LiveStreamId: source.LiveStreamId,
    PlaySessionId: playSessionId,
    ...pictureValues(source, picture),
    AudioCodec: "aac",
    AudioBitrate: 192_000,
    SegmentContainer: "ts",
    // The list of parts comes with the first of them.
    MinSegments: 1,
    MaxAudioChannels: 2,
  });

/** Opens channels on the server and closes them again: an open one holds a tuner, whether it is watched or not. */
export const createLiveStreams = (
  context: SourceContext,
  device: () => PlayingDevice = playingDevice,
): Pick<LiveTvOperations, "getLiveStream" | "closeLiveStream"> => {
  /** What holds a tuner, or is about to. */
  const tuned = new Set<Promise<unknown>>();
  let lastAsked = 0;

  const holdTuner = async <Result>(task: Promise<Result>) => {
    tuned.add(task);
    try {
      return await task;
    } finally {
      tuned.delete(task);
    }
  };

  const closeLiveStream = async ({ liveStreamId, playSessionId }: Opened) => {
    const client = context.client();
    const closePath = withQuery("/LiveStreams/Close", { liveStreamId });
    const close = async () => client.request(closePath, { method: "POST", keepalive: true }, undefined, "text");
    // The last requests of a page that closes, which has no time for one after the other. The conversion, which takes
    // seconds to end, holds no tuner.
    await Promise.allSettled([
      playSessionId && client.endConversion(playSessionId),
      liveStreamId && holdTuner(close()),
    ]);
  };

  /** The most megabits per second that this user wants, or may have, of a picture. */
  const readCap = async () => {
    const [settings, locks] = await Promise.all([
      context.source.getSettings().catch(() => undefined),
      context.source.getLocks().catch(() => undefined),
      qualityLoaded,
    ]);
    const quality = qualityFor(useQualityStore.getState().quality, settings, locks);
    return (encodes: boolean, bitrate: number | undefined) => {
      if (quality === "auto") return autoMbps({ encodes, bitrate });
      return capApplies(quality, bitrate) ? qualityCapMbps(quality) : undefined;
    };
  };

  /** Has the server open a channel. It does so also for a page that is left meanwhile, and would keep it open. */
  const open = async (channelId: string, isWanted: () => boolean) => {
    const { userId } = context.session();
    const client = context.client();
    const { MediaSources: [source] = [] } = await client.getPlaybackInfo(channelId, userId, {
      isPlayback: true,
      onlyAsks: true,
    });
    if (!isWanted()) throw new Error(LEFT);
    const liveStreamId = source && idBeforehand(source);
    let isLeft = false;
    const stopListening = listenToPage("pagehide", () => {
      isLeft = true;
      void closeLiveStream({ liveStreamId });
    });
    try {
      const info = await client.getPlaybackInfo(channelId, userId, { isPlayback: true });
      if (isLeft && liveStreamId) throw new Error(LEFT);
      return info;
    } catch (error) {
      throw errorStatus(error) === 500 ? new Error(NOT_RECEIVED) : error;
    } finally {
      stopListening();
    }
  };

  const getStream = async (channelId: string, convert: boolean, isWanted: () => boolean): Promise<LiveStream> => {
    const [{ MediaSources = [], PlaySessionId }, capFor] = await Promise.all([open(channelId, isWanted), readCap()]);
    const [source] = MediaSources;
    if (!source) throw new Error("This channel isn't available right now.");

    const opened = { playSessionId: PlaySessionId, liveStreamId: source.LiveStreamId };
    const playsOn = device();
    const encodes = convert || needsNewPicture(source, playsOn);
    const capMbps = capFor(encodes, streamOf(source, "Video")?.BitRate);
    const picture = { encodes, copies: !convert && !capMbps, capMbps };
    const isConverted = encodes || capMbps !== undefined || needsNewSound(source, playsOn);
    try {
      if (!isWanted()) throw new Error(LEFT);
      const { url } = await context.client().createMediaTicket({
        kind: "stream",
        itemId: channelId,
        mediaSourceId: source.Id,
        playSessionId: PlaySessionId,
        audioStreamIndex: streamOf(source, "Audio")?.Index,
        deliveryMethod: "hls",
        forceTranscode: true,
        transcodeMode: isConverted ? "encode" : "remux",
        streamUrl: streamPath(channelId, source, PlaySessionId, picture),
      });
      return { url, kind: "hls", ...opened };
    } catch (error) {
      void closeLiveStream(opened);
      throw error;
    }
  };

  return {
    closeLiveStream,

    async getLiveStream(channelId, { convert = false } = {}) {
      context.session();
      const asked = ++lastAsked;
      const isWanted = () => asked === lastAsked;
      const until = Date.now() + TUNER_MS;
      while (tuned.size > 0 && Date.now() < until) await within(until - Date.now(), Promise.allSettled(tuned));
      if (!isWanted()) throw new Error(LEFT);
      return holdTuner(getStream(channelId, convert, isWanted));
    },
  };
};
