/*
 * Checks which control gets the first focus, with animation frames held in a queue that the tests
 * release by hand. The television cases set a global flag before they render, release a frame,
 * then read `document.activeElement`, so the hooks are tested together with the granting behind
 * them.
 */
import { act, cleanup, render, renderHook } from "@testing-library/react";
import { useRef } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { useFirstFocus } from "../lists/useFirstFocus";
import { Tap } from "../press/Tap";
import type { TapNode } from "../press/types";
import { FocusScope } from "./FocusScope";
import { useFocusMeanwhile } from "./useFocusMeanwhile";
import { useStartFocus } from "./useStartFocus";
import { useTVPreferredFocus } from "./useTVPreferredFocus";

let frames: FrameRequestCallback[] = [];
/**
 * `splice(0)` empties the queue before the callbacks run, so a frame that one of them requests
 * waits for the next call.
 */
const nextFrame = () => act(() => frames.splice(0).forEach((run) => void run(0)));

beforeEach(() => {
  frames = [];
  // `push` answers the new length, which serves as the id: the first frame is 1 and lies at index
  // 0, hence `id - 1` on cancelling.
  vi.stubGlobal("requestAnimationFrame", (run: FrameRequestCallback) => frames.push(run));
  vi.stubGlobal("cancelAnimationFrame", (id: number) => void frames.splice(id - 1, 1));
  return cleanup;
});

test("the first part that can take the focus gets it, for one frame", () => {
  const { result, rerender } = renderHook(({ id }) => useStartFocus(id), {
    initialProps: { id: null as string | null },
  });
  expect(result.current).toBeNull();
  rerender({ id: "rows" });
  expect(result.current).toBe("rows");
  rerender({ id: "hero" });
  expect(result.current).toBe("rows");
  nextFrame();
  // The end of the frame draws nothing by itself; this drawing is the one that finds it over.
  rerender({ id: "hero" });
  expect(result.current).toBeNull();
});

const Wanted = ({ prefer }: { prefer: boolean }) => {
  const ref = useRef<TapNode>(null);
  useTVPreferredFocus(ref, prefer);
  return <Tap ref={ref} testID="wanted" />;
};

test("a preferred control takes the focus on televisions only", () => {
  const elsewhere = render(<Wanted prefer />);
  nextFrame();
  expect(document.activeElement).toBe(document.body);
  // Queries search the whole body, so a second "wanted" beside this one would make `getByTestId`
  // throw.
  elsewhere.unmount();

  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  const { getByTestId } = render(<Wanted prefer />);
  nextFrame();
  expect(document.activeElement).toBe(getByTestId("wanted"));
});

const Cards = () => {
  const ref = useRef<HTMLDivElement>(null);
  useFirstFocus(ref, true);
  return (
    <div ref={ref}>
      <Tap role="link" testID="card" />
    </div>
  );
};

const SlowPage = ({ loaded }: { loaded: boolean }) => {
  const link = useRef<TapNode>(null);
  useFocusMeanwhile(() => link.current);
  return (
    <FocusScope>
      <Tap ref={link} testID="way here" />
      {loaded && <Cards />}
    </FocusScope>
  );
};

test("a slow page's first card has the focus however late it comes", () => {
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  // Only `setTimeout` is faked, which leaves the stubbed animation frames to `nextFrame`.
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  const { getByTestId, rerender } = render(<SlowPage loaded={false} />);
  vi.runAllTimers();
  nextFrame();
  expect(document.activeElement).toBe(getByTestId("way here"));
  rerender(<SlowPage loaded />);
  nextFrame();
  expect(document.activeElement).toBe(getByTestId("card"));
  vi.useRealTimers();
});
