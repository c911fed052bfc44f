/*
 * Drives the hook with hand-made query results and fake time, and counts the calls of reload.
 */
import { act, renderHook } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { connectivity } from "../../platform/connectivity";
import { useRetry } from "./useRetry";

const reload = vi.fn();
const failed = { data: undefined, error: new Error("down"), loading: false, reload };

beforeEach(() => {
  vi.useFakeTimers();
  reload.mockReset();
});
afterEach(() => vi.useRealTimers());

test("a failed load is tried again, less and less often, while there is nothing to show", () => {
  const { rerender } = renderHook(useRetry, { initialProps: failed });
  // The hook sets a new timer only when its failed state ends and begins again, so the query has
  // to pass through loading.
  const failAgain = () => {
    rerender({ ...failed, loading: true });
    rerender(failed);
  };
  vi.advanceTimersByTime(3000);
  expect(reload).toHaveBeenCalledTimes(1);
  failAgain();
  // The second wait is twice the first, 6000 ms: nothing at 5999, the call one millisecond later.
  vi.advanceTimersByTime(5999);
  expect(reload).toHaveBeenCalledTimes(1);
  vi.advanceTimersByTime(1);
  expect(reload).toHaveBeenCalledTimes(2);
  rerender({ ...failed, data: undefined, error: undefined as never });
  vi.advanceTimersByTime(100_000);
  expect(reload).toHaveBeenCalledTimes(2);
});

test("without a connection it waits for that", () => {
  act(() => connectivity.setOnline(false));
  renderHook(useRetry, { initialProps: failed });
  vi.advanceTimersByTime(100_000);
  expect(reload).not.toHaveBeenCalled();
  act(() => connectivity.setOnline(true));
  // The full first wait starts with the connection.
  vi.advanceTimersByTime(3000);
  expect(reload).toHaveBeenCalledOnce();
});
