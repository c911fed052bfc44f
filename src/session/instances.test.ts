/*
 * Plays reloads and a second tab by importing the session module anew over one localStorage. Each
 * start has stores of its own, so what a later start knows must have come through the storage.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { anaId, anaSignsIn } from "./testing/createTestProfiles";

/** What a reload of the page does: every module starts anew over the same storage. */
const startApp = async () => {
  vi.resetModules();
  const app = await import("./instances");
  await app.sessionLoaded;
  return app;
};

beforeEach(() => {
  // The storage outlives a module reset, so one test's profile would otherwise show up in the
  // next.
  localStorage.clear();
});

test("a user stays signed in after a reload, and the token lies in no document", async () => {
  const first = await startApp();
  const profile = await first.useProfilesStore.getState().add(anaSignsIn);
  first.useSessionStore.getState().open(profile, anaSignsIn.token);
  await first.profileLock.set(anaId, "0123");
  await expect.poll(() => localStorage.getItem("velmoria-native-session")).toContain("ana");

  const next = await startApp();
  expect(next.useSessionStore.getState()).toMatchObject({ userId: "ana", token: "token-1" });
  expect(next.clientDeviceId()).toBe(anaSignsIn.deviceId);
  expect(next.installDeviceId()).toBe(first.installDeviceId());
  expect(await next.profileLock.isLocked(anaId, false)).toBe(true);

  // Looks through every entry, so a copy of the token in the session or the list would show up as
  // a second holder.
  const holders = Object.keys(localStorage).filter((key) => localStorage.getItem(key)?.includes("token-1"));
  expect(holders).toEqual([`velmoria.token.${anaId}`]);
});

test("a profile that another tab adds appears here", async () => {
  const here = await startApp();
  const there = await startApp();
  await there.useProfilesStore.getState().add(anaSignsIn);
  expect(here.useProfilesStore.getState().profiles).toEqual([]);
  // Browsers send this event only to other documents than the writing one, and both starts share a
  // window, so it is sent by hand. With another document's key the store would ignore it.
  dispatchEvent(new StorageEvent("storage", { key: "velmoria-profiles" }));
  await expect.poll(() => here.useProfilesStore.getState().profiles).toHaveLength(1);
});
