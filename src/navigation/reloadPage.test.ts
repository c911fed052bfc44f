/*
 * Runs `reloadPage` with `location.reload` mocked and `navigator` stubbed, once with a waiting
 * build that gives way when told to and once with one that never does. The first case must not
 * give up the worker, the second must end without it, and both must reload.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { reloadPage } from "./reloadPage";
import { doesWithoutWorker } from "./waitingBuild";

test("a newer build takes over before the page loads anew", async () => {
  const reload = vi.spyOn(location, "reload").mockImplementation(() => {});
  const registration: { waiting: object | null } = { waiting: null };
  vi.stubGlobal("navigator", { serviceWorker: { getRegistration: async () => registration } });
  // Clearing `waiting` here plays the takeover: the next round of the loop finds no waiting build,
  // and the reload follows.
  const postMessage = vi.fn(() => {
    expect(reload).not.toHaveBeenCalled();
    registration.waiting = null;
  });
  registration.waiting = { postMessage };
  await reloadPage();
  expect(postMessage).toHaveBeenCalledWith({ type: "SKIP_WAITING" });
  expect(reload).toHaveBeenCalledOnce();

  await reloadPage(); // with nothing newer
  expect(postMessage).toHaveBeenCalledOnce();
  expect(reload).toHaveBeenCalledTimes(2);
  expect(doesWithoutWorker()).toBe(false);
});

test("a build that can't take over from one that is busy opens without it", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  vi.spyOn(location, "reload").mockImplementation(() => {});
  const unregister = vi.fn(async () => true);
  vi.stubGlobal("navigator", {
    serviceWorker: { getRegistration: async () => ({ waiting: { postMessage: () => {} }, unregister }) },
  });
  // Not awaited yet: 30 tries with 100 ms after each make 3 seconds, which pass only once the fake
  // timers are run.
  const reloaded = reloadPage();
  await vi.runAllTimersAsync();
  await reloaded;
  expect(unregister).toHaveBeenCalledOnce();
  expect(doesWithoutWorker()).toBe(true);
  expect(location.reload).toHaveBeenCalledOnce();
});
