/*
 * Runs the record database against an in-memory IndexedDB. It checks that records persist, that a
 * failure to open gives empty answers instead of errors, and that a later use opens the database
 * again.
 */
import "fake-indexeddb/auto";
import { forceCloseDatabase } from "fake-indexeddb";
import { expect, test, vi } from "vitest";
import { recordDatabase } from "./recordDatabase";

type Note = { id: string; text: string };

test("records outlive the app's run", async () => {
  const notes = recordDatabase<Note>("notes", "notes");
  await notes?.put({ id: "a", text: "old" });
  await notes?.put({ id: "a", text: "new" });
  await notes?.put({ id: "b", text: "gone" });
  await notes?.remove(["b", "never there"]);
  // A second instance does the reading, so the answer comes from the store and not from anything
  // the first one holds.
  expect(await recordDatabase<Note>("notes", "notes")?.all()).toEqual([{ id: "a", text: "new" }]);
});

test("a database that can't be opened holds nothing, and says so without failing", async () => {
  vi.spyOn(indexedDB, "open").mockImplementation(() => {
    throw new Error("Private window");
  });
  const notes = recordDatabase<Note>("private", "notes");
  await notes?.put({ id: "a", text: "lost" });
  expect(await notes?.all()).toEqual([]);
});

test("a database that the browser has closed, or that once couldn't be opened, is opened again", async () => {
  // Only the first opening throws: the record `a` is lost with it, and the put of `b` opens the
  // database for real.
  const open = vi.spyOn(indexedDB, "open").mockImplementationOnce(() => {
    throw new Error("Not now");
  });
  const notes = recordDatabase<Note>("again", "notes");
  await notes?.put({ id: "a", text: "lost" });
  await notes?.put({ id: "b", text: "kept" });

  // The result of the last open request is the live connection, which is closed here as a browser
  // would do it.
  forceCloseDatabase(open.mock.results.at(-1)?.value.result);
  expect(await notes?.all()).toEqual([{ id: "b", text: "kept" }]);
});

test("there is none where the browser has no such thing, or denies it", () => {
  vi.stubGlobal("indexedDB", undefined);
  expect(recordDatabase<Note>("notes", "notes")).toBeUndefined();
  // Here even reading the global throws, whereas above it is merely undefined.
  vi.spyOn(globalThis, "indexedDB", "get").mockImplementation(() => {
    throw new Error("Cookies are blocked");
  });
  expect(recordDatabase<Note>("notes", "notes")).toBeUndefined();
});
