/*
 * Counts the item requests that `hasAnime` makes at each start for a user whose libraries have no
 * anime, to show when the remembered answer spares the long questions.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { JellyfinClient } from "../../jellyfin/createJellyfinClient";
import { createTestContext } from "../../source/testing/createTestContext";
import { createAnimeMemory } from "./createFeatureProbe";
import { hasAnime } from "./hasAnime";

beforeEach(() => {
  localStorage.clear();
  // Only the date is faked, so real timers still run.
  vi.useFakeTimers({ toFake: ["Date"] });
});
afterEach(() => void vi.useRealTimers());

test("a library without any is looked through once a day for each user, not at each start", async () => {
  const getItems = vi.fn(async () => ({ Items: [] }));
  const requestsOfStart = async (user: string) => {
    getItems.mockClear();
    // A new context on the same storage acts as a restart: only what was stored carries over.
    const { context } = createTestContext({ pageStorage: localStorage });
    const client = { getItems } as Partial<JellyfinClient> as JellyfinClient;
    expect(await hasAnime(client, user, [], createAnimeMemory(context, user))).toBe(false);
    return getItems.mock.calls.length;
  };
  // The first start asks for anime, for animation and for everything. The second asks only the
  // first question, then finds the stored "no".
  expect([await requestsOfStart("ana"), await requestsOfStart("ana")]).toEqual([3, 1]);
  expect(await requestsOfStart("ben")).toBe(3);
  vi.setSystemTime(Date.now() + 25 * 3_600_000);
  expect(await requestsOfStart("ben")).toBe(3);
});
