/*
 * Drives the store of profiles over in-memory storage and credentials. Handing the storage and
 * credentials of one store to another plays a restart or a second tab. The tests compare three
 * things: what the store shows, what the stored list holds, and which tokens lie in the
 * credentials. Storage and credentials are also made to fail, to show that a change is kept and
 * saved later.
 */
import { expect, test, vi } from "vitest";
import { memoryCredentials } from "../../platform/testing/memoryCredentials";
import { memoryStorage } from "../../platform/testing/memoryStorage";
import { anaId, anaSignsIn, createTestProfiles } from "../testing/createTestProfiles";
import { PROFILES_KEY, parseProfiles } from "./profilesDocument";

/**
 * Reads what the storage holds, not what the store shows; the two differ while a change can't be
 * saved.
 */
const stored = (storage: ReturnType<typeof memoryStorage>) => parseProfiles(storage.texts.get(PROFILES_KEY) ?? null);
const secret = (key: string) => `velmoria.token.${key}`;

test("a sign-in becomes a profile that the next start finds, with its token apart", async () => {
  const first = createTestProfiles();
  await first.add({ ...anaSignsIn, avatar: "tag" });

  const next = createTestProfiles(first.storage, first.credentials);
  // Loading begins when the store is created. This takes a place in the same queue behind it, so
  // the state below is the loaded one.
  await next.whenLoaded();
  expect(next.store.getState()).toMatchObject({
    loaded: true,
    profiles: [{ id: anaId, avatar: "tag", state: "ready" }],
  });
  expect(await next.tokenOf(anaId)).toBe("token-1");
  expect([...first.storage.texts.values()].join()).not.toContain("token-1");
});

test("signing in again keeps the profile's place, picture and lock", async () => {
  const { add, setLocked, markSignedOut, clock, store } = createTestProfiles();
  await add({ ...anaSignsIn, avatar: "tag" });
  await add({ ...anaSignsIn, userId: "ben", deviceId: "web-1234-ben" });
  await setLocked(anaId, true);
  // Gives the second sign-in a state to mend: it must return to ready while the lock stays on.
  await markSignedOut(anaId, "token-1");

  clock.now = 2000;
  await add({ ...anaSignsIn, token: "token-2" });

  const { profiles, toRevoke } = store.getState();
  expect(profiles.map(({ userId }) => userId)).toEqual(["ana", "ben"]);
  expect(profiles[0]).toMatchObject({ avatar: "tag", locked: true, state: "ready", lastUsedAt: 2000 });
  // The device id is the same, and a new sign-in under it ends the old token on the server, so
  // there is nothing to log out.
  expect(toRevoke).toEqual([]);
});

test("a token that a sign-in under another device id replaces waits for its logout", async () => {
  const { add, tokenOf, revoked, store } = createTestProfiles();
  await add(anaSignsIn);
  await add({ ...anaSignsIn, deviceId: "web-1234-new", token: "token-2" });

  // The set-aside token is named after the old device, because the profile's own key holds the new
  // token by now.
  const tokenKey = `revoke:${anaSignsIn.deviceId}`;
  expect(store.getState().toRevoke).toEqual([
    { serverUrl: anaSignsIn.serverUrl, deviceId: anaSignsIn.deviceId, tokenKey },
  ]);
  expect([await tokenOf(tokenKey), await tokenOf(anaId)]).toEqual(["token-1", "token-2"]);

  await revoked(tokenKey);
  expect(store.getState().toRevoke).toEqual([]);
  expect(await tokenOf(tokenKey)).toBeNull();
});

test("a retired profile leaves only its token, to be logged out", async () => {
  const forget = vi.fn(async () => {});
  const { add, retire, store, storage, credentials } = createTestProfiles(undefined, undefined, { lock: { forget } });
  await add(anaSignsIn);
  await retire(anaId);

  expect(store.getState()).toMatchObject({ profiles: [], toRevoke: [{ deviceId: anaSignsIn.deviceId }] });
  // Comparing the whole map shows that the entry under the profile's key is gone and only the copy
  // for the logout is left.
  expect([...credentials.texts]).toEqual([[secret(`revoke:${anaSignsIn.deviceId}`), "token-1"]]);
  expect(forget).toHaveBeenCalledWith(anaId);
  expect(stored(storage).deviceIds).toEqual([anaSignsIn.deviceId]); // never to be used again
});

test("a refused token ends its profile only while it is still the profile's token", async () => {
  const { add, markSignedOut, switchTo, store } = createTestProfiles();
  const profile = await add({ ...anaSignsIn, token: "token-2" });

  // A refusal can arrive late, after a new sign-in. As token-1 is no longer the stored token, the
  // profile stays ready and the caller is given the newer one.
  expect(await markSignedOut(anaId, "token-1")).toEqual({ kind: "newer", token: "token-2", profile });
  expect(store.getState().profiles[0]?.state).toBe("ready");

  expect(await markSignedOut(anaId, "token-2")).toEqual({ kind: "signed-out" });
  expect(await switchTo(anaId)).toMatchObject({ profile: { state: "signed-out" }, token: "token-2" });

  expect(await markSignedOut("https://media.example|nobody", "token-2")).toEqual({ kind: "removed" });
});

test("no device id is handed out twice, also when its sign-in was given up", async () => {
  const suffixes = ["aaaaaa", "aaaaaa", "bbbbbb"];
  const { newDeviceId } = createTestProfiles(undefined, undefined, { suffix: () => suffixes.shift() ?? "cccccc" });
  // Both ask at once, but the second waits its turn and finds the first id already noted. It draws
  // `aaaaaa` again, drops it and takes `bbbbbb`.
  expect(await Promise.all([newDeviceId(), newDeviceId()])).toEqual(["web-install-aaaaaa", "web-install-bbbbbb"]);
});

test("a list that can't be read is not written over, and gets the change once it can be", async () => {
  const { storage, credentials } = createTestProfiles();
  // A separate store writes ana's profile, so the one under test has to load it from the storage.
  await createTestProfiles(storage, credentials).add(anaSignsIn);

  const { add, whenLoaded, setLocked, store, warnings } = createTestProfiles(storage, credentials);
  await whenLoaded();
  // Reading breaks only after the load, so the store still holds ana and can show ben beside her.
  storage.broken.reading = true;
  await add({ ...anaSignsIn, userId: "ben", deviceId: "web-1234-ben" });
  expect(store.getState().profiles).toHaveLength(2);
  // Nothing was written, since a list made without reading first could wipe out what another tab
  // had added.
  expect(stored(storage).profiles).toHaveLength(1);
  expect(warnings).toContain("Profiles: couldn't read the list (RangeError).");

  storage.broken.reading = false;
  // With reading back, ben's waiting change is made again on the stored list, then the lock is
  // added, and one write saves both.
  await setLocked(anaId, true);
  expect(stored(storage).profiles).toMatchObject([{ userId: "ana", locked: true }, { userId: "ben" }]);
});

test("a full storage and a refusing credential store cost neither the sign-in nor the next one", async () => {
  const { add, store, storage, credentials, warnings } = createTestProfiles();
  storage.broken.writing = true;
  credentials.state.refusing = true;
  await add(anaSignsIn);
  // The order shows the steps of `add`: token first, then the list. Each failure is only warned
  // of, so the profile still appears.
  expect(warnings).toEqual([
    "Profiles: couldn't save the token (Error).",
    "Profiles: couldn't save the list (RangeError).",
  ]);

  // The credentials go on refusing; only the list can be saved again. Ana's change was held back
  // as unsaved and goes in with ben's.
  storage.broken.writing = false;
  await add({ ...anaSignsIn, userId: "ben" });
  expect(store.getState().profiles).toHaveLength(2);
  expect(stored(storage).profiles).toHaveLength(2);
});

test("a phone that loses a token on saving is noticed", async () => {
  const credentials = memoryCredentials();
  const forgetful = { ...credentials, save: async () => true };
  const { add, warnings } = createTestProfiles(memoryStorage(), forgetful);
  await add(anaSignsIn);
  expect(warnings).toEqual(["Profiles: couldn't save the token (Error)."]);
});

test("what another tab writes appears here", async () => {
  // A placeholder until the store is created and passes its own listener to `watch`.
  let hear = (_key: string | null) => {};
  const { storage, credentials, whenLoaded, store } = createTestProfiles(undefined, undefined, {
    watch: (listener) => {
      hear = listener;
    },
  });
  await createTestProfiles(storage, credentials).add(anaSignsIn);

  // Another document's key queues no reload, so the profile written above stays unseen.
  hear("velmoria-downloads");
  await whenLoaded();
  expect(store.getState().profiles).toHaveLength(0);
  hear(PROFILES_KEY);
  await whenLoaded();
  expect(store.getState().profiles).toHaveLength(1);
});

// These stand for nothing stored, an empty text, broken JSON, a bare number and a list of the
// wrong type. If parsing threw, the store would take the list for unreadable and never write over
// it, so no later change could be saved.
test.each([null, "", "{cut off", "7", '{"profiles":{}}'])("the document %j reads as an empty one", (text) => {
  expect(parseProfiles(text)).toEqual({ profiles: [], toRevoke: [], deviceIds: [] });
});
