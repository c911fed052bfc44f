/*
 * Pushes two routes into the page's history, then puts home in place of the last, and checks the
 * depth after each move.
 */
import { act, renderHook } from "@testing-library/react";
import { expect, test } from "vitest";
import { HOME } from "../routes/Route";
import { historyDepth, usePageRoutes } from "./usePageRoutes";

test("whoever enters by the picker begins anew: from their home, a television's Back ends the app", () => {
  const { result } = renderHook(usePageRoutes);
  const depths = [{ name: "downloads" } as const, { name: "profiles" } as const].map((route) => {
    act(() => result.current.navigate(route));
    return historyDepth();
  });
  // Replacing with home writes depth 0; another route put in this place would have kept 2.
  act(() => result.current.navigate(HOME, { replace: true }));
  expect([...depths, historyDepth()]).toEqual([1, 2, 0]);
});
