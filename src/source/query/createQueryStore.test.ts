/*
 * Checks the query store against a database made of a Map, under fake timers. setUp ties a store
 * to that Map and to a user whom a test can change midway. A test puts answers, lets the write
 * delay pass with written(), and then looks at what the Map holds, or opens another store over the
 * same records as a restart or a second tab would.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { RecordDatabase } from "../../platform/records/types";
import { createQueryStore, type QueryStoreOptions, type QueryStoreRecord } from "./createQueryStore";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const memoryRecords = () => {
  const records = new Map<string, QueryStoreRecord>();
  const backend: RecordDatabase<QueryStoreRecord> = {
    all: async () => [...records.values()],
    put: async (record) => void records.set(record.id, record),
    remove: async (ids) => ids.forEach((id) => void records.delete(id)),
  };
  return { backend, kept: () => [...records.values()].map(({ owner, key }) => `${owner} ${key}`), records };
};

const setUp = (options: Partial<QueryStoreOptions> = {}) => {
  const user = { owner: "ana" };
  const memory = memoryRecords();
  const open = () => createQueryStore({ owner: () => user.owner, backend: memory.backend, ...options });
  return { ...memory, user, open, store: open() };
};

/**
 * Matches the default writeDelayMs, so a timer set just before is due. The async form also lets
 * the promises run that the write awaits.
 */
const written = () => vi.advanceTimersByTimeAsync(400);

test("an answer is there at once, and after a restart", async () => {
  const { store, open } = setUp();
  const home = { rows: [] };
  store.put("home", home);
  expect(await store.get("home")).toBe(home);
  await written();
  expect(await open().get("home")).toEqual(home);
});

test("answers of an older form are dropped", async () => {
  const { store, records, open } = setUp();
  store.put("home", { rows: [] });
  store.put("anime", []);
  await written();
  const [home] = records.values();
  // Without its form the record no longer passes isKeptForm, so the next store to read leaves it
  // out and removes it from the Map. Only "anime" is left.
  const { form: _form, ...older } = home!;
  records.set(older.id, older as QueryStoreRecord);
  expect(await open().get("home")).toBeUndefined();
  expect(await open().get("anime")).toEqual([]);
  expect(records.size).toBe(1);
});

test("quick changes are written once", async () => {
  const { store, backend } = setUp();
  const put = vi.spyOn(backend, "put");
  store.put("home", 1);
  // This put clears the timer of the first, so the value 1 never reaches the database.
  store.put("home", 2);
  await written();
  expect(put).toHaveBeenCalledOnce();
  expect(await store.get("home")).toBe(2);
});

test("nothing is written once another user is signed in, or nobody", async () => {
  const { store, user, kept } = setUp();
  store.put("home", 1);
  // The timer compares the user of the put with the present one: "ana" isn't "ben", so the answer
  // is dropped.
  user.owner = "ben";
  await written();
  user.owner = "";
  // With an empty owner, put returns before it sets a timer.
  store.put("home", 2);
  await written();
  expect(kept()).toEqual([]);
});

test("an answer that outgrew its limit leaves, together with what was kept before", async () => {
  const { store, kept } = setUp({ maxEntrySize: 10 });
  store.put("a", "12345678"); // ten characters with its quotes
  await written();
  expect(kept()).toEqual(["ana a"]);
  // Nine characters and two quotes make 11, over the limit of 10: the new answer isn't stored and
  // the old record goes.
  store.put("a", "123456789");
  await written();
  expect(kept()).toEqual([]);
});

test("the oldest answers of any user make room, never the newest", async () => {
  const { store, user, kept } = setUp({ maxSize: 20 });
  store.put("a", "12345678");
  await written();
  user.owner = "ben";
  store.put("b", "12345678");
  await written();
  expect(kept()).toEqual(["ana a", "ben b"]);
  // Adds three characters with its quotes: 10 + 10 + 3 = 23 is over 20, so the oldest record,
  // Ana's, goes and 13 remain.
  store.put("c", "1");
  await written();
  expect(kept()).toEqual(["ben b", "ben c"]);
});

test("clearing takes one user's answers, those still waiting too", async () => {
  const { store, user, kept } = setUp();
  store.put("a", 1);
  await written();
  user.owner = "ben";
  store.put("b", 1);
  await written();
  user.owner = "ana";
  // Still waits for its timer when clear runs. The written() after it would bring the record back
  // if clear left the timer alone.
  store.put("c", 1);
  await store.clear("ana");
  await written();
  expect(kept()).toEqual(["ben b"]);
  expect(await store.get("a")).toBeUndefined();
});

test("clearing takes what another tab has written since", async () => {
  const { store, open, kept } = setUp();
  // Makes the first store finish reading the empty database, so clear can learn of the other
  // store's record only by reading again.
  await store.get("home");
  open().put("home", 1);
  await written();
  expect(kept()).toEqual(["ana home"]);
  await store.clear("ana");
  expect(kept()).toEqual([]);
});

test("without a database, or with a broken one, answers last for the run", async () => {
  const broken: RecordDatabase<QueryStoreRecord> = {
    all: () => Promise.reject(new Error("broken")),
    put: async () => {},
    remove: async () => {},
  };
  for (const backend of [undefined, broken]) {
    // The spread in setUp lets even an undefined backend replace the one in memory. Once the timer
    // has run, the answer comes from the records that the store holds itself.
    const { store } = setUp({ backend });
    store.put("home", 1);
    await written();
    expect(await store.get("home")).toBe(1);
  }
});
