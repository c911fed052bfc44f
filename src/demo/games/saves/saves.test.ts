/*
 * Tests the mock saves through their public operations, with a frame that adds no latency. Each
 * test opens its own saves, so shelves start empty, and clearing localStorage keeps web game saves
 * from leaking into the next test.
 */
import { afterEach, expect, test } from "vitest";
import { createDemoFrame } from "../../frame/createDemoFrame";
import { createMockGameSaves } from "./createMockGameSaves";

afterEach(() => localStorage.clear());

const open = () => createMockGameSaves(createDemoFrame({ art: (fileName) => fileName, latencyMs: 0 }).frame);

const bytes = (value: number) => new Uint8Array([value]);

test("the five saves before the last are kept under its name, and come back", async () => {
  const saves = open();
  // Just the first write passes a name, so finding "a.srm" at the end shows that later writes
  // without one keep it.
  for (const value of [1, 2, 3, 4, 5, 6, 7])
    await saves.writeRomSave("a", { kind: "save" }, bytes(value), value === 1 ? "a.srm" : undefined);
  const { save, history } = await saves.listRomSaves("a");
  expect(save).toMatchObject({ size: 1, name: "a.srm" });
  // After seven writes 7 is current, 6 down to 2 are history, and 1 has dropped out.
  const earlier = history.map(({ version }) => saves.readRomSave("a", { kind: "save", version }));
  expect((await Promise.all(earlier)).map(([value]) => value)).toEqual([6, 5, 4, 3, 2]);

  // `history[1]` holds 5. Restoring it makes 5 current and puts the replaced 7 at the head of the
  // history.
  await saves.restoreRomSave("a", history[1]!.version);
  expect(await saves.readRomSave("a", { kind: "save" })).toEqual(bytes(5));
  const replaced = (await saves.listRomSaves("a")).history[0]!;
  expect(await saves.readRomSave("a", { kind: "save", version: replaced.version })).toEqual(bytes(7));
  await expect(saves.restoreRomSave("a", "1")).rejects.toThrow("That save isn't there any more.");
});

test("a picture belongs to its snapshot, and goes with it", async () => {
  const saves = open();
  // A picture written before its snapshot must not create a state.
  await saves.writeRomSave("a", { kind: "shot", slot: 2 }, bytes(9));
  expect((await saves.listRomSaves("a")).states).toEqual([]);
  await saves.writeRomSave("a", { kind: "state", slot: 2 }, bytes(1));
  await saves.writeRomSave("a", { kind: "shot", slot: 2 }, bytes(9));
  expect(await saves.readRomSave("a", { kind: "shot", slot: 2 })).toEqual(bytes(9));
  await saves.deleteRomSave("a", { kind: "state", slot: 2 });
  await expect(saves.readRomSave("a", { kind: "shot", slot: 2 })).rejects.toThrow("That save isn't there any more.");
});

test("what a web game saves is there after the page has opened again", async () => {
  // The two `open()` calls share no shelves or closures, so 12 has to come back through storage.
  await open().setGameSave("lantern", "best", 12);
  expect(await open().readGameSave("lantern", "best")).toBe(12);
  expect(await open().readGameSave("lantern", "other")).toBeNull();
});
