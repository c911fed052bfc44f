/*
 * Plays a restart by creating a second storage over the same device storage. It polls because
 * writes and reads finish later, while `getItem` answers from memory.
 */
import { beforeEach, expect, test } from "vitest";
import { deviceStorage } from "./deviceStorage";
import { promptStorage } from "./promptStorage";

beforeEach(() => deviceStorage().removeItem("unsent"));

test("what a phone kept is there at once after a restart, for the documents that were named", async () => {
  const first = promptStorage(["unsent"]);
  first?.setItem("unsent", "report");
  first?.setItem("other", "text");
  expect(first?.getItem("unsent")).toBe("report");
  await expect.poll(() => deviceStorage().getItem("unsent")).toBe("report");

  const next = promptStorage(["unsent", "other"]);
  await expect.poll(() => next?.getItem("unsent")).toBe("report");
  // `other` wasn't named in the first storage, so its text was dropped rather than written.
  expect(next?.getItem("other")).toBeNull();
});
