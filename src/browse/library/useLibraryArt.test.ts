/*
 * Pins down how the library chooses its art and how long it keeps it. The random source is passed
 * in, so each pick can be foretold.
 */
import { renderHook } from "@testing-library/react";
import { expect, test } from "vitest";
import { title } from "../../source/testing/titles";
import { pickLibraryArt, useLibraryArt } from "./useLibraryArt";

/**
 * Poster and backdrop are the same picture here, which marks a title without a real backdrop.
 */
const plain = title("plain", { poster: "plain.jpg", backdrop: "plain.jpg" });
const wide = ["one", "two"].map((name) => title(name, { poster: "poster.jpg", backdrop: `${name}.jpg` }));

// At 0.99 the pick falls on the last candidate, hence "two.jpg".
test.each([
  ["any backdrop", [plain, ...wide], 0.99, "two.jpg"],
  ["what stands in for one, when there are none", [plain], 0.5, "plain.jpg"],
  ["nothing", [], 0.5, undefined],
])("the library shows %s", (_, titles, random, art) => {
  expect(pickLibraryArt(titles, () => random)).toBe(art);
});

test("a view's art stays until the next one has titles, also when they fail to load at first", () => {
  const { result, rerender } = renderHook(({ view, ...list }) => useLibraryArt(view, list), {
    initialProps: { view: "all", titles: wide.slice(0, 1), complete: true },
  });
  // An incomplete, empty list may still fill up, so the old art has to stay.
  rerender({ view: "Comedy", titles: [], complete: false });
  expect(result.current).toBe("one.jpg");
  rerender({ view: "Comedy", titles: wide.slice(1), complete: false });
  expect(result.current).toBe("two.jpg");
  // Complete and empty is final: now the art goes.
  rerender({ view: "Horror", titles: [], complete: true });
  expect(result.current).toBeUndefined();
});
