/*
 * Checks that a stored quality is taken over only when it is valid, and that a failing storage
 * doesn't undo a choice.
 */
import { beforeEach, expect, test } from "vitest";
import { createQualityStore } from "./createQualityStore";

beforeEach(() => localStorage.clear());

const KEY = "velmoria-streaming-quality";

// The second row is sound JSON of the right version, so only the check of the value itself can
// turn it down.
test.each([
  ['{"state":{"quality":"6"},"version":1}', "6"],
  ['{"state":{"quality":"8"},"version":1}', undefined],
  ["not json", undefined],
])("a device that holds %s plays at %s", async (stored, quality) => {
  localStorage.setItem(KEY, stored);
  const { useStore, loaded } = createQualityStore(localStorage);
  await loaded;
  expect(useStore.getState().quality).toBe(quality);
});

test("a choice holds even where it can't be kept", async () => {
  const full = () => {
    throw new Error("full");
  };
  const { useStore, loaded } = createQualityStore({ getItem: () => null, setItem: full, removeItem: full });
  await loaded;
  useStore.getState().setQuality("4");
  // Lets pending promise callbacks run before the choice is read.
  await Promise.resolve();
  expect(useStore.getState().quality).toBe("4");
});
