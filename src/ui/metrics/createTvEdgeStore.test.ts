/*
 * Runs the edge store against storages in memory, one that holds a given text and one that throws.
 * Each test awaits `loaded` before it looks at the state, because the stored value is read back
 * asynchronously and the default of 24 stands until then.
 */
import { expect, test } from "vitest";
import { createTvEdgeStore } from "./createTvEdgeStore";

const KEY = "velmoria-tv-edge";

const storageWith = (text: string | null) => {
  const documents = new Map(text === null ? [] : [[KEY, text]]);
  return {
    documents,
    getItem: async (key: string) => documents.get(key) ?? null,
    setItem: async (key: string, value: string) => void documents.set(key, value),
    removeItem: async (key: string) => void documents.delete(key),
  };
};

// A stored edge passes `tvSafeArea` on its way in: 500 is clamped to 48, and "wide" is no finite
// number, so 24 takes its place.
test.each([
  [null, 24],
  ['{"state":{"edge":36},"version":1}', 36],
  ['{"state":{"edge":500},"version":1}', 48],
  ['{"state":{"edge":"wide"},"version":1}', 24],
  ["no JSON", 24],
])("a stored %s is read back as %i", async (text, edge) => {
  const { useStore, loaded } = createTvEdgeStore(storageWith(text));
  await loaded;
  expect(useStore.getState().edge).toBe(edge);
});

test("a new edge is snapped and kept on the device", async () => {
  const storage = storageWith(null);
  const { useStore, loaded } = createTvEdgeStore(storage);
  await loaded;
  useStore.getState().setEdge(31);
  // 31 / 4 is 7.75, which rounds to 8 steps of 4.
  expect(useStore.getState().edge).toBe(32);
  expect(JSON.parse(storage.documents.get(KEY) ?? "")).toEqual({ state: { edge: 32 }, version: 1 });
});

test("a storage that fails keeps nobody waiting and stops no change", async () => {
  const broken = () => {
    throw new Error("switched off");
  };
  const { useStore, loaded } = createTvEdgeStore({ getItem: broken, setItem: broken, removeItem: broken });
  await loaded;
  useStore.getState().setEdge(12);
  expect(useStore.getState().edge).toBe(12);
});
