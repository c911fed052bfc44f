import "fake-indexeddb/auto";
import { expect, test, vi } from "vitest";
import { recordDatabase } from "./recordDatabase";

type Note = { id: string; text: string };

test("records outlive the app's run", async () => {
  const notes = recordDatabase<Note>("notes", "notes");
  await notes?.put({ id: "a", text: "old" });
  await notes?.put({ id: "a", text: "new" });
  await notes?.put({ id: "b", text: "gone" });
  await notes?.remove(["b", "never there"]);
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

test("there is none where the browser has no such thing, or denies it", () => {
  vi.stubGlobal("indexedDB", undefined);
  expect(recordDatabase<Note>("notes", "notes")).toBeUndefined();
  vi.spyOn(globalThis, "indexedDB", "get").mockImplementation(() => {
    throw new Error("Cookies are blocked");
  });
  expect(recordDatabase<Note>("notes", "notes")).toBeUndefined();
});
