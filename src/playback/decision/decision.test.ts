/*
 * Checks the decisions on picture and sound without a server: each test builds a bare media
 * source, describes a device and reads what the analysis answers. The browser's canPlayType is a
 * mock, so the exact question put to it can be compared as well as the decision that follows.
 */
import { expect, test, vi } from "vitest";
import type { JellyfinMediaStream } from "../../jellyfin/items";
import type { PlayingDevice } from "../../platform/media/types";
import { analyzeVideoForWebPlayback } from "./analyzeVideoForWebPlayback";
import { everyBrowser } from "./everyBrowser";
import { shouldTranscodeAudioForPlayer } from "./shouldTranscodeAudioForPlayer";

const sourceOf = (stream: JellyfinMediaStream) => ({
  Id: "film",
  Container: "mp4",
  MediaStreams: [{ Type: "Video", ...stream }],
});

test.each<[JellyfinMediaStream, string | undefined]>([
  [{ Codec: "hevc", Profile: "Main 10", Level: 150, BitDepth: 10 }, "hvc1.2.4.L150.B0"],
  [{ Codec: "HEVC", Profile: "Main", Level: 200 }, "hvc1.1.6.L153.B0"], // no such level
  [{ Codec: "hevc", Profile: "Rext", BitDepth: 10 }, undefined],
  [{ Codec: "hevc", Profile: "Main 10", BitDepth: 12 }, undefined],
  [{ Codec: "av1", Profile: "Main", Level: 8, BitDepth: 10 }, "av01.0.08M.10"],
  [{ Codec: "vp9", Profile: "Profile 0", Level: 0 }, "vp09.00.51.08"],
  [{ Codec: "mpeg2video" }, undefined],
])("a browser is asked about %o as %s", (stream, codecs) => {
  // The mock agrees to whatever it is asked. A codec that can't be put into a string must
  // therefore lead to no call at all, which the empty list of calls proves.
  const canPlayType = vi.fn(() => "probably");
  const device: PlayingDevice = { kind: "browser", media: { canPlayType }, distrustsAudio: false };
  expect(analyzeVideoForWebPlayback(sourceOf(stream), device).remuxInHls).toBe(codecs !== undefined);
  expect(canPlayType.mock.calls).toEqual(codecs ? [[`video/mp4; codecs="${codecs}"`]] : []);
});

test("a live channel plays where every browser plays it, and as it is on a phone", () => {
  // The device claims every format, yet everyBrowser drops the list: HEVC is encoded and AC-3
  // converted. A native device passes through unchanged and needs neither.
  const formats = { mp4: true, mkv: true, ts: true, h264: true, hevc: true, hevcMain10: true, ac3: true, eac3: true };
  const needs = (device: PlayingDevice) => {
    const live = everyBrowser(device);
    const { needsEncode } = analyzeVideoForWebPlayback(sourceOf({ Codec: "hevc" }), live);
    return [needsEncode, shouldTranscodeAudioForPlayer("ac3", live)];
  };
  expect(needs({ kind: "formats", formats })).toEqual([true, true]);
  expect(needs({ kind: "native" })).toEqual([false, false]);
});

test.each([
  ["is put together", {}, true],
  ["stays as it is where nothing may be converted", { SupportsTranscoding: false }, false],
  ["stays as it is on a channel", { LiveStreamId: "live" }, false],
])("a browser's interlaced picture %s", (_, more, needsEncode) => {
  // The last two rows spread a field over the source that makes videoTraits report the picture as
  // not interlaced, so H.264 stays plain.
  const source = { ...sourceOf({ Codec: "h264", IsInterlaced: true }), ...more };
  const decision = analyzeVideoForWebPlayback(source, { kind: "browser", media: {}, distrustsAudio: false });
  expect(decision.needsEncode).toBe(needsEncode);
});
