/*
 * Checks how the hook copies subtitles onto a text track of the video while `alone` is true, and
 * takes them off afterwards. A fake video records the cues of its track, `follow` renders the hook
 * over it, and the tests change the props or feed the buffer and then read the cues back.
 */
import { act, cleanup, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { VideoHandle } from "../../../platform/video/types";
import { createCueBuffer, type SubtitleCueBuffer } from "../../../source/playbackRules/cues/createCueBuffer";
import type { SubtitleCue } from "./fileCues/SubtitleCue";
import { usePipSubtitles } from "./usePipSubtitles";
import type { SubtitleSelection } from "./useSubtitles";

class Cue {
  constructor(
    readonly startTime: number,
    readonly endTime: number,
    readonly text: string,
  ) {}
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal("VTTCue", Cue);
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const createVideo = () => {
  const cues: Cue[] = [];
  // One track for all calls of `addTextTrack`, with a `cues` array that changes in place, as a
  // browser's live list does.
  const track = {
    mode: "hidden",
    cues,
    addCue: vi.fn((cue: Cue) => void cues.push(cue)),
    removeCue: vi.fn((cue: Cue) => void cues.splice(cues.indexOf(cue), 1)),
  };
  const addTextTrack = vi.fn(() => track);
  return { track, addTextTrack, videoRef: { current: { addTextTrack } as unknown as VideoHandle } };
};

type Given = { alone: boolean; buffer?: SubtitleCueBuffer | null; cues?: readonly SubtitleCue[] };

/**
 * A test that rerenders has to pass its own `cues`: the default array is new at each render and
 * would run the effect again.
 */
const follow = (initialProps: Given) => {
  const video = createVideo();
  const { rerender } = renderHook(
    ({ alone, buffer = null, cues = [] }: Given) =>
      usePipSubtitles({ videoRef: video.videoRef, alone, subtitles: { buffer, cues } as SubtitleSelection }),
    { initialProps },
  );
  return { ...video, rerender, texts: () => video.track.cues.map(({ text }) => text) };
};

test("the subtitles of a file go into the floating window and back", () => {
  const cues = [{ start: 1, end: 2, text: "Tom & Jerry <3" }];
  const { track, addTextTrack, rerender, texts } = follow({ alone: false, cues });
  expect(addTextTrack).not.toHaveBeenCalled();
  rerender({ alone: true, cues });
  expect([track.mode, texts()]).toEqual(["showing", ["Tom &amp; Jerry &lt;3"]]);
  rerender({ alone: false, cues });
  expect([track.mode, texts()]).toEqual(["hidden", []]);
  rerender({ alone: true, cues });
  expect(texts()).toHaveLength(1);
  // A text track can't be removed from a video element once added, so the second time has to use
  // the first one again.
  expect(addTextTrack).toHaveBeenCalledOnce();
});

test("streamed cues follow as they arrive, and those already there are left alone", async () => {
  const buffer = createCueBuffer();
  buffer.add([{ type: "cue", s: 1, e: 2, t: "<i>One</i> & <b" }]);
  const { track, texts } = follow({ alone: true, buffer });
  // Everything is escaped first, then whole `i`, `b` and `u` tags are restored. `<b` has no
  // closing bracket and stays escaped.
  expect(texts()).toEqual(["<i>One</i> &amp; &lt;b"]);
  buffer.add([{ type: "cue", s: 3, e: 4, t: "Two" }]);
  // Long enough for one refresh, which comes every 400 ms and acts when the buffer's version has
  // changed.
  await act(() => vi.advanceTimersByTimeAsync(500));
  expect(texts()).toEqual(["<i>One</i> &amp; &lt;b", "Two"]);
  expect(track.addCue).toHaveBeenCalledTimes(2);
  expect(track.removeCue).not.toHaveBeenCalled();
});
