/*
 * Walks through a few screens to check that going back finds the kept choices and focus, while
 * going forward to the same screen starts afresh.
 */
import { expect, test } from "vitest";
import { createPlaces } from "./createPlaces";

test("a screen is found as it was left on the way back, and new on every way forward", () => {
  const places = createPlaces();
  let leave = () => {};
  const show = (depth: number, screen: string) => {
    const { place, visit } = places.visit(depth, screen);
    leave();
    places.enter(depth);
    leave = () => places.leave(depth, screen, place);
    return visit;
  };

  show(0, "home");
  const movies = show(1, "movies");
  movies.kept.set("sort", "year");
  movies.noteFocus("grid/Northlight");
  show(2, "title");

  // Depth 2 is shown, so depth 1 counts as a return.
  const back = show(1, "movies");
  expect(back.isReturn).toBe(true);
  expect(back.kept.get("sort")).toBe("year");
  expect(back.awaits("grid/Northlight")).toBe(true);

  show(0, "home");
  // Now depth 0 is shown, so depth 1 lies ahead and begins empty.
  const opened = show(1, "movies");
  expect(opened.isReturn).toBe(false);
  expect(opened.kept.size).toBe(0);
});
