/*
 * Checks that a failed load of the views isn't remembered: the first call rejects, and the second
 * has to bring one view per feature.
 */
import { expect, test, vi } from "vitest";
import { FEATURES, loadFeatureViews } from "./features";
import { whatsNew } from "./whatsNew";

test("what features show is fetched again after it couldn't be", async () => {
  // The spy works because `FEATURES` holds this same object and `view` is read from it when the
  // loading runs. It rejects once, then the real `view` answers again.
  vi.spyOn(whatsNew, "view").mockRejectedValueOnce(new Error("no connection"));
  await expect(loadFeatureViews()).rejects.toThrow("no connection");
  expect(await loadFeatureViews()).toHaveLength(FEATURES.length);
});
