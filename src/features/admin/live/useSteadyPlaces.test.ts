/*
 * Checks that the order is remembered across renders.
 */
import { renderHook } from "@testing-library/react";
import { expect, test } from "vitest";
import { useSteadyPlaces } from "./useSteadyPlaces";

test("who is listed already stays in place, whatever the server lists first", () => {
  const entries = (ids: string) => [...ids].map((id) => ({ id }));
  const { result, rerender } = renderHook(useSteadyPlaces, { initialProps: entries("abc") });
  // Each call renders the same hook again, so every expectation builds on the order that the one
  // before it left.
  const places = (ids: string) => {
    rerender(entries(ids));
    return result.current.map(({ id }) => id).join("");
  };
  expect(places("cab")).toBe("abc");
  expect(places("dcb")).toBe("bcd");
  // "a" was gone for one render and lost its place, so it comes back as new, below "d".
  expect(places("abcd")).toBe("bcda");
});
