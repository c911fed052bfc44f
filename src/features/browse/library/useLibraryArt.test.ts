/*
 * Checks how the library's background art is picked from a list of titles, and how long the picked
 * art is held while the view changes.
 */
import { renderHook } from "@testing-library/react";
import { expect, test } from "vitest";
import { title } from "../../../source/testing/titles";
import { pickLibraryArt, useLibraryArt } from "./useLibraryArt";

const plain = title("plain", { poster: "plain.jpg", backdrop: "plain.jpg" });
/**
 * Unlike `plain`, these have a backdrop that differs from the poster, so they pass the filter.
 */
const wide = ["one", "two"].map((name) => title(name, { poster: "poster.jpg", backdrop: `${name}.jpg` }));

// In the first case `plain` is filtered out and two remain: 0.99 * 2 is 1.98, rounded down to
// place 1, hence "two.jpg".
test.each([
  ["any backdrop", [plain, ...wide], 0.99, { art: "two.jpg" }],
  ["the colours of a poster, when there are none", [plain], 0.5, { glow: "plain.jpg" }],
  ["nothing", [], 0.5, {}],
])("the library shows %s", (_, titles, random, art) => {
  expect(pickLibraryArt(titles, () => random)).toEqual(art);
});

test("a view's art stays until the next one has titles, also when they fail to load at first", () => {
  const { result, rerender } = renderHook(({ view, ...list }) => useLibraryArt(view, list), {
    initialProps: { view: "all", titles: wide.slice(0, 1), complete: true },
  });
  // No titles yet and not complete, so the old art stays.
  rerender({ view: "Comedy", titles: [], complete: false });
  expect(result.current).toEqual({ art: "one.jpg" });
  rerender({ view: "Comedy", titles: wide.slice(1), complete: false });
  expect(result.current).toEqual({ art: "two.jpg" });
  rerender({ view: "Horror", titles: [], complete: true });
  expect(result.current).toEqual({});
});
