/*
 * Signs in and sets a PIN through the app's own session module, then starts it again over the same
 * storage. Both must survive, while localStorage holds neither the token nor the PIN's hash.
 */
import "fake-indexeddb/auto";
import { expect, test, vi } from "vitest";
import { anaId, anaSignsIn } from "./testing/createTestProfiles";

const startApp = async () => {
  // Without this, the second import would return the first start's module with its state still in
  // memory.
  vi.resetModules();
  const app = await import("./instances");
  await app.sessionLoaded;
  return app;
};

test("on a phone, tokens and PINs lie in the keychain alone", async () => {
  const first = await startApp();
  const profile = await first.useProfilesStore.getState().add(anaSignsIn);
  first.useSessionStore.getState().open(profile, anaSignsIn.token);
  await first.profileLock.set(anaId, "0123");
  // `open` isn't awaited, so the next start has to wait until the session is written.
  await expect.poll(() => JSON.stringify({ ...localStorage })).toContain("velmoria-native-session");

  const next = await startApp();
  expect(next.useSessionStore.getState()).toMatchObject({ userId: "ana", token: "token-1" });
  expect(next.installDeviceId()).toMatch(/^native-/);
  expect(await next.profileLock.check(anaId, "0123")).toEqual({ ok: true });

  const documents = Object.entries({ ...localStorage });
  expect(documents.map(([key]) => key).sort()).toEqual([
    "velmoria/velmoria-device-id",
    "velmoria/velmoria-native-session",
    "velmoria/velmoria-profiles",
  ]);
  expect(JSON.stringify(documents)).not.toMatch(/token-1|"hash"/);
});
