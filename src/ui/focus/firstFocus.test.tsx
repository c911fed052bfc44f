import { act, render, renderHook } from "@testing-library/react";
import { useRef } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { Tap } from "../press/Tap";
import type { TapNode } from "../press/types";
import { useStartFocus } from "./useStartFocus";
import { useTVPreferredFocus } from "./useTVPreferredFocus";

let frames: FrameRequestCallback[] = [];
const nextFrame = () => act(() => frames.splice(0).forEach((run) => void run(0)));

beforeEach(() => {
  frames = [];
  vi.stubGlobal("requestAnimationFrame", (run: FrameRequestCallback) => frames.push(run));
  vi.stubGlobal("cancelAnimationFrame", (id: number) => void frames.splice(id - 1, 1));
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
  elsewhere.unmount();

  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  const { getByTestId } = render(<Wanted prefer />);
  nextFrame();
  expect(document.activeElement).toBe(getByTestId("wanted"));
});
