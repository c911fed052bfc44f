/*
 * Checks what the session store keeps from one start to the next, what signing out clears, and
 * that a failing storage doesn't stop the start. The storage is plain memory that neither removes
 * nor adds a token, so a token missing after a restart is the store's own doing.
 */
import { expect, test } from "vitest";
import { memoryStorage } from "../platform/testing/memoryStorage";
import { createSessionStore, SESSION_KEY, type SessionStorage } from "./createSessionStore";

/**
 * Passing on the storage of an earlier call plays the next start: a new store reads what the
 * former one wrote.
 */
const open = (storage = memoryStorage()) => {
  const warnings: string[] = [];
  const { store, loaded } = createSessionStore({
    storage: storage as SessionStorage,
    serverUrl: "https://default.example",
    log: (text) => warnings.push(text),
  });
  return { store, loaded, storage, warnings };
};

const profile = {
  id: "https://media.example|ana",
  serverUrl: "https://media.example",
  userId: "ana",
  userName: "Ana",
  isAdmin: true,
  deviceId: "web-1234-ana",
  avatar: null,
  lastUsedAt: 0,
  state: "ready" as const,
};

test("the session comes back at the next start, but for its token", async () => {
  const { store, loaded, storage } = open();
  await loaded;
  expect(store.getState()).toMatchObject({ serverUrl: "https://default.example", token: null });
  store.getState().open(profile, "token-1");
  // Rules out both the key `token` and the value `token-1`.
  expect(storage.texts.get(SESSION_KEY)).not.toContain("token");

  const next = open(storage);
  await next.loaded;
  const { serverUrl, userId, userName, isAdmin, deviceId } = profile;
  expect(next.store.getState()).toMatchObject({ serverUrl, userId, userName, isAdmin, deviceId, token: null });
});

test("signing out keeps the server", async () => {
  const { store, loaded } = open();
  await loaded;
  store.getState().open(profile, "token-1");
  store.getState().signOut();
  expect(store.getState()).toMatchObject({
    serverUrl: "https://media.example",
    token: null,
    userId: null,
    isAdmin: false,
    deviceId: null,
  });
});

test("a document that makes no sense and a storage that fails leave a first start", async () => {
  // Parsing this throws during the read, yet `loaded` must settle and the defaults stand.
  const cutOff = open(memoryStorage({ [SESSION_KEY]: "{cut off" }));
  await cutOff.loaded;
  expect(cutOff.store.getState().serverUrl).toBe("https://default.example");

  const storage = memoryStorage();
  Object.assign(storage.broken, { reading: true, writing: true });
  const failing = open(storage);
  await failing.loaded;
  failing.store.getState().setServerUrl(" https://media.example ");
  expect(failing.store.getState().serverUrl).toBe("https://media.example");
  // The write fails only after `setServerUrl` has returned, hence the poll. The failed read adds
  // no warning of its own.
  await expect.poll(() => failing.warnings).toEqual(["Session: couldn't save the session (RangeError)."]);
});
