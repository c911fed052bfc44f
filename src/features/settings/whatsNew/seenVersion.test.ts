/*
 * Tests when release notes are offered and what the store holds afterwards, with a store kept in
 * memory. `checkSeenVersion` may write only a first value, while `markSeen` moves the value
 * forward. Several cases use the real notes, so they depend on which releases have some.
 */
import { expect, test, vi } from "vitest";
import { allNotes, notesSince } from "./allNotes";
import { checkSeenVersion, markSeen } from "./checkSeenVersion";

/**
 * `write` changes `store.now`, so a test can look at the result as well as at the calls.
 */
const keep = (stored: string | undefined, onServer?: true) => {
  const write = vi.fn(async (version: string) => {
    store.now = version;
  });
  const store = { now: stored, read: async () => store.now, write, onServer };
  return store;
};

// Any stored value is left as it is, even "new", which compares as not a number and so finds no
// notes. A build such as "dev" isn't a release and doesn't touch the store.
test.each([
  // stored, the release that runs, offered, stored then
  [undefined, "0.28.0", false, "0.28.0"],
  ["0.26.0", "0.28.0", true, "0.26.0"],
  ["0.26", "0.28.0", true, "0.26"],
  ["0.28.0", "0.27.0", false, "0.28.0"],
  ["0.28.0", "0.28.3", false, "0.28.0"], // a release without notes
  ["", "0.28.0", false, ""],
  ["new", "0.28.0", false, "new"],
  [undefined, "dev", false, undefined],
])("somebody who has seen %j, in %s: notes offered %s", async (stored, current, show, then) => {
  const store = keep(stored);
  expect(await checkSeenVersion(store, current)).toEqual({ show, version: current });
  expect(store.now).toBe(then);
});

// Both run 0.24.2 with nothing stored. The server's store is taken to come from 0.23.3 and gets
// notes; the device's begins at 0.24.2 and gets none.
test("whoever comes from before anything was kept is offered the notes since, on the server's word alone", async () => {
  const server = keep(undefined, true);
  expect((await checkSeenVersion(server, "0.24.2")).show).toBe(true);
  expect(server.now).toBe("0.23.3");
  const device = keep(undefined);
  expect((await checkSeenVersion(device, "0.24.2")).show).toBe(false);
  expect(device.now).toBe("0.24.2");
});

test("a store that can't be read offers nothing, and isn't written over", async () => {
  const store = { ...keep(undefined), read: () => Promise.reject(new Error()) };
  expect((await checkSeenVersion(store, "0.28.0")).show).toBe(false);
  await markSeen(store, "0.28.0");
  expect(store.write).not.toHaveBeenCalled();
});

// Parts compare as numbers, so 0.10.0 is newer than 0.9.9 and stays. "0.26" equals 0.26.0 but
// isn't written as a release, so it is replaced, as "new" is.
test.each([
  ["0.27.0", "0.28.0", "0.28.0"],
  ["0.28.0", "0.27.0", "0.28.0"],
  ["0.10.0", "0.9.9", "0.10.0"],
  ["0.26", "0.26.0", "0.26.0"],
  ["new", "0.28.0", "0.28.0"],
  [undefined, "0.28.0", "0.28.0"],
  ["0.27.0", "dev", "0.27.0"],
])("over %j, having seen %s leaves %s", async (stored, seen, then) => {
  const store = keep(stored);
  await markSeen(store, seen);
  expect(store.now).toBe(then);
});

test("notes begin with the newest", () => {
  // The seen release is left out and the running one is included.
  expect(notesSince("0.24.0", "0.25.0").map(({ version }) => version)).toEqual(["0.25.0", "0.24.2", "0.24.1"]);
  expect(allNotes()[0]?.version).toBe("0.28.0");
});
