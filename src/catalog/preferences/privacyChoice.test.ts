/*
 * Checks how a privacy choice is read from raw strings and how the two stores keep it. The parser
 * gets a table of good and malformed values, while the server store runs against a mocked client
 * and the local one against the page's own storage. Both stores are driven through the same read
 * and write pair, so they can stand in for each other.
 */
import { expect, test, vi } from "vitest";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import { createTestContext } from "../../source/testing/createTestContext";
import { localPrivacyChoice, parsePrivacyChoice, serverPrivacyChoice } from "./privacyChoice";

// A count of "7" is cut to 3 and "-2" is raised to 0, while "x" is no number and gives 0.
test.each([
  ["on", "7", "on", 3],
  ["off", "-2", "off", 0],
  ["yes", "x", "unset", 0],
  [null, undefined, "unset", 0],
])("a stored %s, asked for %s times", (stored, prompts, usageCounts, promptCount) => {
  expect(parsePrivacyChoice({ usageCounts: stored, usagePromptCount: prompts })).toEqual({ usageCounts, promptCount });
});

test("the choice is a document of the signed-in user", async () => {
  const document = { userId: "ana", client: "velmoria-web", id: "velmoria-privacy" };
  const client = {
    getDisplayPreferences: vi.fn<JellyfinClient["getDisplayPreferences"]>(async () => ({
      CustomPrefs: { usageCounts: "on" },
    })),
    updateDisplayPreferences: vi.fn<JellyfinClient["updateDisplayPreferences"]>(async () => {}),
  };
  const store = serverPrivacyChoice(createTestContext({ client }).context);
  await expect(store.read()).resolves.toEqual({ usageCounts: "on", promptCount: 0 });
  expect(client.getDisplayPreferences).toHaveBeenCalledWith(document);
  await store.write({ usageCounts: "off", promptCount: 2 });
  // The whole document is compared: the number 2 has to go out as the string "2", under the same
  // user, client and id that the read used.
  expect(client.updateDisplayPreferences).toHaveBeenCalledWith({
    ...document,
    preferences: {
      Id: "velmoria-privacy",
      Client: "velmoria-web",
      CustomPrefs: { usageCounts: "off", usagePromptCount: "2" },
    },
  });
});

test("without a server the page keeps it", async () => {
  const store = localPrivacyChoice();
  await expect(store.read()).resolves.toEqual({ usageCounts: "unset", promptCount: 0 });
  await store.write({ usageCounts: "on", promptCount: 1 });
  await expect(store.read()).resolves.toEqual({ usageCounts: "on", promptCount: 1 });
  // The missing storage shows as a rejected promise, not as a throw while the store is built.
  await expect(localPrivacyChoice(() => undefined).read()).rejects.toThrow("No storage");
});
