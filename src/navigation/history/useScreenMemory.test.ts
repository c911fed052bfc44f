/*
 * Sends `pagehide` to the hook to see what reaches `sessionStorage` while somebody is in the app,
 * and after they have left.
 */
import { cleanup, renderHook } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import { useScreenMemory } from "./useScreenMemory";

afterEach(() => {
  cleanup();
  sessionStorage.clear();
});

test("what somebody chose outlives the page, but not their leaving", () => {
  const { result, rerender } = renderHook((person) => useScreenMemory(person), { initialProps: "ada" });
  result.current.enter(0, "ada movies", { kept: new Map([["typed", "north"]]) });
  window.dispatchEvent(new Event("pagehide"));
  expect(JSON.stringify({ ...sessionStorage })).toContain("north");

  // The empty person gets a new memory, which the next `pagehide` writes over the text saved under
  // the same key.
  rerender("");
  window.dispatchEvent(new Event("pagehide"));
  expect(JSON.stringify({ ...sessionStorage })).not.toMatch(/ada|north/);
});
