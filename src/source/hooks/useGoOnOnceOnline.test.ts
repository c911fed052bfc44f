/*
 * Loses and regains the connection in fake time and counts the retries, on both sides of the
 * hook's limit of two minutes.
 */
import { act, renderHook } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { connectivity } from "../../platform/connectivity";
import { useGoOnOnceOnline } from "./useGoOnOnceOnline";

afterEach(() => vi.useRealTimers());

test.each([
  ["goes on after a short break", true, 30_000, 1],
  ["stays silent after a long one", true, 3_600_000, 0],
  ["is left alone while it plays", false, 30_000, 0],
])("a film %s", (_name, stopped, ms, times) => {
  vi.useFakeTimers();
  const retry = vi.fn();
  renderHook(() => useGoOnOnceOnline(stopped, retry));
  act(() => connectivity.setOnline(false));
  // Moves Date.now as well, from which the hook measures the break.
  vi.advanceTimersByTime(ms);
  act(() => connectivity.setOnline(true));
  expect(retry).toHaveBeenCalledTimes(times);
});
