/*
 * Checks when refreshOnReturn calls for a refresh, with the clock, the page's visibility and the
 * connection all under the tests' control.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { connectivity } from "../platform/connectivity";
import { refreshOnReturn } from "./refreshOnReturn";

const MINUTE = 60_000;

/**
 * Both steps are needed: the first sets the state that is read, the second makes the listeners
 * read it.
 */
const look = (state: DocumentVisibilityState) => {
  vi.spyOn(document, "visibilityState", "get").mockReturnValue(state);
  document.dispatchEvent(new Event("visibilitychange"));
};

const refresh = vi.fn(async () => {});
// Listens through both tests, so each has to end visible and online. Otherwise the next one would
// begin with a time of leaving already set.
refreshOnReturn(refresh);

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  refresh.mockClear();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

test("a look elsewhere changes nothing, a long absence brings the app up to date", () => {
  look("hidden");
  vi.advanceTimersByTime(MINUTE);
  look("visible");
  expect(refresh).not.toHaveBeenCalled();
  // The absence is counted anew from here, as the return above cleared it: 30 minutes, well over
  // the limit of 5.
  look("hidden");
  vi.advanceTimersByTime(30 * MINUTE);
  look("visible");
  expect(refresh).toHaveBeenCalledOnce();
});

test("whoever comes back without a connection keeps what is there until there is one", () => {
  look("hidden");
  vi.advanceTimersByTime(30 * MINUTE);
  connectivity.setOnline(false);
  look("visible");
  expect(refresh).not.toHaveBeenCalled();
  connectivity.setOnline(true);
  expect(refresh).toHaveBeenCalledOnce();
});
