/*
 * Joins two ends of createOtherTabs through a storage whose writes reach the first one's watcher,
 * and checks that changes told while the page is hidden come to one call once it is visible.
 */
import { expect, test, vi } from "vitest";
import type { StorageListener } from "../platform/storage/types";
import { createOtherTabs } from "./createOtherTabs";

test("a tab out of sight hears of all changes at once when it is looked at again, and of none twice", () => {
  const watchers: StorageListener[] = [];
  // As browsers do: every tab but the writing one hears of what is written.
  const storage = { getItem: () => null, setItem: (key: string) => watchers[0]?.(key), removeItem: () => {} };
  const here = createOtherTabs({ watch: (listener) => watchers.push(listener) });
  const there = createOtherTabs({ storage, watch: () => {} });
  const onChange = vi.fn();
  here.listen(onChange);

  const visibility = vi.spyOn(document, "visibilityState", "get").mockReturnValue("hidden");
  there.tell();
  there.tell();
  expect(onChange).not.toHaveBeenCalled();

  visibility.mockReturnValue("visible");
  // The first look clears the mark, so the second finds nothing to tell.
  for (const _look of [1, 2]) document.dispatchEvent(new Event("visibilitychange", { bubbles: true }));
  expect(onChange).toHaveBeenCalledOnce();
});
