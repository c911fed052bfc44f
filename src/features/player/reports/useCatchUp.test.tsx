/*
 * Checks where a paused film plays on, depending on the place that the source gives, the length of
 * the pause and a move of the playhead meanwhile. A jump is expected in one case alone.
 */
import { act, cleanup, renderHook } from "@testing-library/react";
import type { PropsWithChildren } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { Playback } from "../../../source/contract/playback";
import { SourceProvider } from "../../../source/SourceProvider";
import { createTestSource } from "../../../source/testing/createTestSource";
import { fakePlayhead } from "../testing/fakePlayhead";
import { useCatchUp } from "./useCatchUp";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const playback: Playback = { url: "", poster: "", subtitles: [], audioTracks: [] };

// The playhead stands at 400 s. A place of 900 is worth a jump after ten minutes but not after ten
// seconds, and 401 is too near; a viewer who moved to 100 stays there.
test.each([
  ["another device has gone on with", 900, 600_000, undefined, [900]],
  ["nobody has touched", 401, 600_000, undefined, []],
  ["was finished elsewhere", undefined, 600_000, undefined, []],
  ["was paused for a moment", 900, 10_000, undefined, []],
  ["its viewer has looked for another scene in", 900, 600_000, 100, []],
])("a paused film that %s plays on at the right place", async (_what, reached, pauseMs, soughtTo, jumps) => {
  const { source } = createTestSource({ getReachedPlace: async () => reached });
  const playhead = fakePlayhead(400);
  const seek = vi.fn();
  const { rerender } = renderHook((playing: boolean) => useCatchUp(playback, { playing, playhead, seek }), {
    initialProps: true,
    wrapper: ({ children }: PropsWithChildren) => <SourceProvider source={source}>{children}</SourceProvider>,
  });
  rerender(false);
  vi.advanceTimersByTime(pauseMs);
  if (soughtTo !== undefined) playhead.moveTo(soughtTo);
  rerender(true);
  // The reached place comes from a promise, so a jump can show only after its callbacks have run.
  await act(() => vi.advanceTimersByTimeAsync(0));
  expect(seek.mock.calls.flat()).toEqual(jumps);
});
