/*
 * Nothing but the screen reader holds the controls here, as `kept` is false. Ten hiding times
 * pass, and moving the clock asynchronously also lets the mocked answer arrive.
 */
import { act, renderHook } from "@testing-library/react";
import { AccessibilityInfo } from "react-native";
import { afterEach, expect, test, vi } from "vitest";
import { CONTROLS_HIDE_MS, useFadingControls } from "./useFadingControls";

afterEach(() => void vi.useRealTimers());

test("controls stay for whoever hears them read out", async () => {
  vi.useFakeTimers();
  vi.spyOn(AccessibilityInfo, "isScreenReaderEnabled").mockResolvedValue(true);
  const { result } = renderHook(() => useFadingControls({ kept: false }));
  await act(() => vi.advanceTimersByTimeAsync(10 * CONTROLS_HIDE_MS));
  expect(result.current.shown).toBe(true);
});
