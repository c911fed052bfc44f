/*
 * Checks how a media target becomes a path and query, and how the final address is put together
 * from them. Most tests look at the query by name through `request`, while those for ready
 * addresses and for other kinds compare the whole text, token included. The tables go through
 * bitrate choice, copying against converting, and the targets that are refused.
 */
import { expect, test } from "vitest";
import { directMediaTarget, directMediaUrl } from "./directMediaTarget";
import type { MediaTarget, StreamTarget } from "./MediaTarget";

/**
 * The server has a path of its own, so the tests also show that it is neither lost nor doubled.
 */
const server = "https://media.test/jellyfin";
const stream: StreamTarget = { kind: "stream", itemId: "i", mediaSourceId: "m" };

/**
 * Flattens path and query into one object, so that `toEqual` also notices a parameter that should
 * not be there.
 */
const request = (target: MediaTarget) => {
  const { path, query } = directMediaTarget(target, server);
  return { path, ...Object.fromEntries(query) };
};

test("a file that plays as it is comes without any transcoding", () => {
  // The dot in "a.b" is outside the characters allowed for a play session, so it is left out. The
  // device is left out because the request is static.
  const target = { ...stream, playSessionId: "a.b", deviceId: "d", audioStreamIndex: 1, subtitleStreamIndex: 2 };
  // "hls" changes nothing here: without a quality limit or `forceTranscode` the file is requested
  // as it is.
  expect(request({ ...target, deliveryMethod: "hls" })).toEqual({
    path: "/Videos/i/stream",
    MediaSourceId: "m",
    Static: "true",
    AudioStreamIndex: "1",
    SubtitleStreamIndex: "2",
  });
});

test("a chosen quality limits bitrate and size, and burns in the subtitle", () => {
  // The preset alone is enough to convert; `forceTranscode` isn't set.
  expect(request({ ...stream, quality: "720p", playSessionId: "s-1", deviceId: "d", subtitleStreamIndex: 2 })).toEqual({
    path: "/Videos/i/stream.mp4",
    MediaSourceId: "m",
    Container: "mp4",
    TranscodingContainer: "mp4",
    VideoCodec: "h264",
    AllowVideoStreamCopy: "false",
    AudioCodec: "aac",
    AudioBitrate: "192000",
    MaxAudioChannels: "2",
    VideoBitrate: "5000000",
    MaxHeight: "720",
    MaxWidth: "1280",
    PlaySessionId: "s-1",
    DeviceId: "d",
    SubtitleStreamIndex: "2",
    SubtitleMethod: "Encode",
  });
});

// With no size or bitrate the default is 16,000,000. The thin source is raised from 2,000,000 to
// the minimum for 1080 lines, and the immense one is cut to 120,000,000. "12M" is taken as asked,
// with the height still coming from the source.
test.each<[string, Partial<StreamTarget>, Record<string, string>]>([
  ["remuxing into TS", { transcodeMode: "remux", segmentContainer: "ts" }, { VideoCodec: "hevc,h264" }],
  ["remuxing into MP4", { transcodeMode: "remux" }, { VideoCodec: "av1,hevc,h264,vp9", SegmentContainer: "mp4" }],
  [
    "encoding",
    { transcodeMode: "encode", segmentContainer: "ts" },
    { VideoCodec: "h264", SegmentContainer: "ts", AllowVideoStreamCopy: "false" },
  ],
  ["an unknown source", {}, { VideoBitrate: "16000000" }],
  [
    "a 4K source",
    { videoBitrate: 40_000_000, maxWidth: 3840, maxHeight: 2160 },
    { VideoBitrate: "40000000", MaxHeight: "2160", MaxWidth: "3840" },
  ],
  ["a thin HD source", { videoBitrate: 2_000_000, maxHeight: 1080 }, { VideoBitrate: "16000000" }],
  ["an immense source", { videoBitrate: 400_000_000 }, { VideoBitrate: "120000000" }],
  ["a bitrate of one's own", { quality: "12M", maxHeight: 1080 }, { VideoBitrate: "12000000", MaxHeight: "1080" }],
])("an HLS stream for %s", (_, target, expected) => {
  // The row is spread last, so its values win over the common ones.
  const sent = request({ ...stream, deliveryMethod: "hls", forceTranscode: true, ...target });
  expect(sent.path).toBe("/Videos/i/master.m3u8");
  expect(sent).toMatchObject(expected);
});

// The bitrate may be missing only if the picture is sure to be copied. Each later row breaks one
// condition for that: a codec outside the list for its container, a subtitle, a chosen quality, or
// a mode other than remux.
test.each<[string, Partial<StreamTarget>, string | undefined]>([
  ["names none, to be copied", {}, undefined],
  ["names one for a codec that has to be converted", { unmeasuredCodec: "mpeg4" }, "16000000"],
  ["names one for segments that can't carry the codec", { unmeasuredCodec: "vp9", segmentContainer: "ts" }, "16000000"],
  ["names one where a subtitle is drawn into it", { subtitleStreamIndex: 3 }, "16000000"],
  ["names one for a chosen quality", { quality: "4M" }, "4000000"],
  ["names one where it is converted", { transcodeMode: "encode" }, "16000000"],
])("a picture without a bitrate of its own %s", (_, target, bitrate) => {
  // On its own this base is copied, since h264 is among the codecs for MP4 segments.
  const remux = {
    deliveryMethod: "hls",
    forceTranscode: true,
    transcodeMode: "remux",
    unmeasuredCodec: "h264",
  } as const;
  const { query } = directMediaTarget({ ...stream, ...remux, ...target }, server);
  expect(query.get("VideoBitrate") ?? undefined).toBe(bitrate);
});

// The same address in three forms: relative to the server, with a "media:" prefix, and absolute
// with the server's own path repeated.
test.each([
  ["/videos/i/master.m3u8?&ApiKey=old&Static=false&static=x&api_key=old"],
  ["media:https://media.test/videos/i/master.m3u8?X-Emby-Token=old&Static=false&static=x"],
  ["https://media.test/jellyfin/videos/i/master.m3u8?token=old&Static=false&static=x"], // below the server's own path
])("the ready address %s keeps its query and gets the present token", (streamUrl) => {
  // Old tokens vanish under each of their names, while `Static` and `static` both stay as separate
  // keys. The subtitle index -1 means none and adds nothing.
  expect(directMediaUrl({ ...stream, streamUrl, subtitleStreamIndex: -1 }, server, "new")).toBe(
    "https://media.test/jellyfin/videos/i/master.m3u8?Static=false&static=x&MediaSourceId=m&ApiKey=new",
  );
});

// "//elsewhere.test" begins with a slash yet resolves to another host, which the origin check
// catches. The address with ".." is resolved first, and its path then starts with /Items.
test.each<[MediaTarget, string]>([
  [{ ...stream, streamUrl: "https://elsewhere.test/videos/1/stream" }, "streamUrl must point at the configured"],
  [{ ...stream, streamUrl: "//elsewhere.test/videos/1/stream" }, "streamUrl must point at the configured"],
  [{ ...stream, streamUrl: "/videos/../Items/1/Download" }, "streamUrl must point at a Jellyfin media endpoint."],
  [{ ...stream, mediaSourceId: " " }, "mediaSourceId is required."],
  [{ kind: "download", itemId: "" }, "itemId is required."],
  [{ kind: "subtitle", itemId: "i", mediaSourceId: "m", subtitleStreamIndex: -1 }, "subtitleStreamIndex is required."],
  [{ kind: "frames", itemId: "i", mediaSourceId: "m" }, "frames needs the Velmoria Companion plugin."],
])("%o is refused", (target, message) => {
  expect(() => directMediaTarget(target, server)).toThrow(message);
});

// Width 5000 is cut to 4096 and index -3 raised to 0; left out, they become 320 and 0. The slash
// in "a/b" is encoded so that it stays one path segment.
test.each<[MediaTarget, string]>([
  [
    { kind: "subtitle", itemId: "i", mediaSourceId: "m", subtitleStreamIndex: 3 },
    "/Videos/i/m/Subtitles/3/Stream.vtt?MediaSourceId=m&CopyTimestamps=true",
  ],
  [{ kind: "download", itemId: "a/b" }, "/Items/a%2Fb/Download"],
  [{ kind: "trickplay", itemId: "i", width: 5000, index: -3 }, "/Videos/i/Trickplay/4096/0.jpg"],
  [{ kind: "trickplay", itemId: "i", mediaSourceId: "m" }, "/Videos/i/Trickplay/320/0.jpg?MediaSourceId=m"],
])("the address of %o", (target, address) => {
  expect(directMediaUrl(target, server)).toBe(server + address);
});
