/*
 * Checks that a waiting build is announced, with plain event targets in the place of the browser's
 * registration and worker.
 */
import { expect, test, vi } from "vitest";
import { UPDATE_READY_EVENT } from "../navigation/waitingBuild";
import { registerServiceWorker } from "./registerServiceWorker";

test.each([
  ["after the page has asked", false],
  ["before a slow page asks", true],
])("a newer build that is found %s is told of once it waits", async (_, early) => {
  const build = new EventTarget();
  const registration = Object.assign(new EventTarget(), {
    installing: early ? build : null,
    waiting: null as EventTarget | null,
  });
  // The controller has to be there, as registerServiceWorker announces nothing on a page that no
  // worker controls yet.
  vi.stubGlobal("navigator", { serviceWorker: { register: async () => registration, controller: {} } });
  const told = vi.fn();
  addEventListener(UPDATE_READY_EVENT, told, { once: true });

  await registerServiceWorker();
  // The early case gets no "updatefound", so the build is noticed only if registerServiceWorker
  // looks at installing by itself.
  if (!early) {
    registration.installing = build;
    registration.dispatchEvent(new Event("updatefound"));
  }
  expect(told).not.toHaveBeenCalled();
  registration.waiting = build;
  build.dispatchEvent(new Event("statechange"));
  expect(told).toHaveBeenCalledOnce();
});
