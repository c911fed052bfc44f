/*
 * Runs the hook outside any visit, so no kept scroll makes it start out drawn.
 */
import { act, fireEvent, renderHook } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { useRestOfPage } from "./useRestOfPage";

test("a television's key that comes before the next frame finds the whole page", async () => {
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  // Frames never come here, so only the key can turn the result true.
  vi.stubGlobal("requestAnimationFrame", () => 0);
  const { result } = renderHook(() => useRestOfPage());
  expect(result.current).toBe(false);
  act(() => void fireEvent.keyDown(document.body, { key: "ArrowDown" }));
  expect(result.current).toBe(true);
});
