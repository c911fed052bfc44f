/*
 * Checks what playbackLater answers before its code has arrived, and after.
 */
import { expect, test, vi } from "vitest";
import type { PlaybackOperations } from "../source/contract/playback";
import { playbackLater } from "./playbackLater";

test("versions are read ahead also while the code for it is still on its way", async () => {
  // Answers false, so the true expected below can only come from playbackLater itself.
  const prefetchVersions = vi.fn(() => false);
  const playback = playbackLater(
    async () => ({ prefetchVersions }) as Partial<PlaybackOperations> as PlaybackOperations,
  );
  expect(playback.versionsPending("film")).toBe(false);
  expect(playback.prefetchVersions("film", undefined, { direct: true })).toBe(true);
  await expect.poll(() => prefetchVersions).toHaveBeenCalledWith("film", undefined, { direct: true });
  // The code is there by now, so the loaded function's own false comes through.
  expect(playback.prefetchVersions("film")).toBe(false);
});
