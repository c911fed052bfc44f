/*
 * Tries out the rules that tell which part of a video can be skipped, and the hook that skips it.
 * Two tables run the plain functions on one intro and one credits part. The other tests render the
 * hook through `open`, enter or leave a part by rendering again with another segment, and read the
 * outcome from the mocked player calls and the toast.
 */
import { act, renderHook } from "@testing-library/react";
import type { ReactNode } from "react";
import { expect, test, vi } from "vitest";
import type { SkipSegment } from "../../../source/contract/playback";
import type { Settings } from "../../../source/contract/settings";
import type { Episode } from "../../../source/contract/titles";
import { defaultSettings } from "../../../source/defaultSettings";
import { SettingsContext } from "../../../source/SettingsProvider";
import { activeSegment, hasReachedCredits } from "./activeSegment";
import { useSegmentSkip } from "./useSegmentSkip";

const intro: SkipSegment = { kind: "intro", startSec: 10, endSec: 40 };
const credits: SkipSegment = { kind: "credits", startSec: 900, endSec: 950 };

test.each([
  [9.9, undefined],
  [10, intro],
  [39.4, intro],
  [39.6, undefined], // all but over
])("at %s s the part to skip is %o", (sec, segment) => expect(activeSegment([intro, credits], sec)).toBe(segment));

// Credits from 900 s on count in a video of 1000 s, and still do at 990 s, after the part has
// ended at 950. In one of 2000 s they begin before the middle and don't count, nor do they while
// the length is 0.
test.each([
  [1000, 899, false],
  [1000, 900, true],
  [1000, 990, true],
  [2000, 920, false], // those of an opening
  [0, 920, false],
])("a video of %i s at %i s has come to its closing credits: %s", (duration, sec, reached) =>
  expect(hasReachedCredits([intro, credits], sec, duration)).toBe(reached),
);

/**
 * The first render has no segment, so `enter` is what brings the playhead into a part. `skip` is a
 * function because each render makes a new result.
 */
const open = (introSkip: Settings["introSkip"], changes: Partial<Parameters<typeof useSegmentSkip>[0]> = {}) => {
  const player = { playNext: vi.fn(), seek: vi.fn(), reveal: vi.fn() };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <SettingsContext value={{ ...defaultSettings, introSkip }}>{children}</SettingsContext>
  );
  const { result, rerender } = renderHook(
    (segment: SkipSegment | undefined) =>
      useSegmentSkip({ upNext: undefined, segments: undefined, ...player, ...changes, segment }),
    {
      wrapper,
    },
  );
  return { player, skip: () => result.current, enter: rerender };
};

test("an intro is left out once by itself, and plays for whoever goes back", () => {
  vi.useFakeTimers();
  const { player, skip, enter } = open("auto");
  enter(intro);
  expect(player.seek.mock.calls).toEqual([[40]]);
  expect(skip().skippedToast).toBe("INTRO SKIPPED");
  act(() => void vi.advanceTimersByTime(2200));
  expect(skip().skippedToast).toBeUndefined();
  enter(undefined);
  // A copy, not the same object: the hook remembers parts by kind and start, here `intro|10`, so
  // it knows this one again.
  enter({ ...intro });
  enter(credits);
  expect(player.seek).toHaveBeenCalledOnce();
  vi.useRealTimers();
});

test.each([
  ["trailer", "auto", { trailerId: "yt:1" }],
  ["user who wants a key", "button", {}],
] as const)("nothing is left out by itself for a %s", (_name, introSkip, changes) => {
  const { player, enter } = open(introSkip, changes);
  enter(intro);
  expect(player.seek).not.toHaveBeenCalled();
});

test("a preview is left out by that name", () => {
  const { skip, enter } = open("auto");
  enter({ ...intro, kind: "preview" });
  expect(skip().skippedToast).toBe("PREVIEW SKIPPED");
});

test("between two parts that follow each other no controls come, so that another press skips the second", () => {
  // The hook looks one second past the end of what it skips: 9.5 + 1 = 10.5 lies in the intro,
  // while 40 + 1 = 41 lies in no part.
  const recap: SkipSegment = { kind: "recap", startSec: 0, endSec: 9.5 };
  const { player, skip } = open("button", { segments: [recap, intro] });
  skip().skip(recap);
  expect(player.reveal).not.toHaveBeenCalled();
  skip().skip(intro);
  expect(player.reveal).toHaveBeenCalledOnce();
});

test("the key for the credits leads to the next episode, and to their end where there is none", () => {
  const last = open("button");
  last.skip().skip(credits);
  expect(last.player.seek.mock.calls).toEqual([[950]]);
  const earlier = open("button", { upNext: { id: "e2" } as Episode });
  earlier.skip().skip(credits);
  expect([earlier.player.playNext.mock.calls.length, earlier.player.seek.mock.calls.length]).toEqual([1, 0]);
});
