/*
 * Checks what the memory of screens gives back: on a way back, after a reload, and once a page
 * lies too far behind. Each visit is asked for first and entered afterwards, as the provider does
 * it. The state goes through `enter` and `leave`, while the test reads and writes through the
 * visit.
 */
import { expect, test } from "vitest";
import { createScreenMemory } from "./createScreenMemory";
import { REMEMBERED } from "./trail";

test("a screen is found as it was left on the way back, and new on every way forward", () => {
  const memory = createScreenMemory();
  let leave = () => {};
  const show = (depth: number, screen: string) => {
    const { state, visit } = memory.visit(depth, screen);
    // The visit is made before this, while the memory still takes the former screen for the shown
    // one. From depth 2 to 1 that makes it a return; after `enter` the former depth would be lost.
    leave();
    memory.enter(depth, screen, state);
    leave = () => memory.leave(depth, screen, state);
    return visit;
  };

  show(0, "home");
  const movies = show(1, "movies");
  movies.kept.set("sort", "year");
  movies.noteFocus("grid/Northlight");
  show(2, "title");

  const back = show(1, "movies");
  expect(back.isReturn).toBe(true);
  expect(back.kept.get("sort")).toBe("year");
  expect(back.awaits("grid/Northlight")).toBe(true);

  show(0, "home");
  const opened = show(1, "movies");
  expect(opened.isReturn).toBe(false);
  expect(opened.kept.size).toBe(0);
});

test("choices last through a reload; what was loaded, and addresses with a token, don't", () => {
  const before = createScreenMemory();
  const { state, visit } = before.visit(1, "movies");
  before.enter(1, "movies", state);
  // The first two are a simple value and a record of simple values, so they are saved. The others
  // drop out: undefined is neither, `library` holds an object within its record, and `art`
  // contains an address.
  for (const [name, value] of Object.entries({
    sort: "year",
    filter: { show: "all" },
    genre: undefined,
    library: { key: "movies", library: { more: () => {} } },
    art: { art: "http://server/art?ApiKey=secret" },
  }))
    visit.kept.set(name, value);

  // Passing through JSON shows that the saved choices survive being written as text. Depth 0 was
  // never entered, yet `save` fills its slot, which keeps "movies" at index 1.
  const after = createScreenMemory(JSON.parse(JSON.stringify(before.save())));
  const again = after.visit(1, "movies").visit;
  expect([...again.kept]).toEqual([
    ["sort", "year"],
    ["filter", { show: "all" }],
  ]);
  // The first visit of a new memory finds the choices but doesn't count as a return.
  expect(again.isReturn).toBe(false);
  // Another screen at the same depth gets none of them.
  expect(createScreenMemory(before.save()).visit(1, "shows").visit.kept.size).toBe(0);
});

test("a page left long ago is forgotten, so that a device can run for months", () => {
  const memory = createScreenMemory();
  // The last round enters depth REMEMBERED and thereby deletes depth 0. Depth 1 is the oldest that
  // remains.
  for (let depth = 0; depth <= REMEMBERED; depth++) {
    const { state } = memory.visit(depth, "movies");
    state.kept.set("sort", "year");
    memory.enter(depth, "movies", state);
  }
  expect(memory.visit(0, "movies").visit.kept.size).toBe(0);
  expect(memory.visit(1, "movies").visit.kept.size).toBe(1);
});
