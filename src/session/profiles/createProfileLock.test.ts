/*
 * Checks the PIN lock over in-memory credentials and a clock that moves only when a test moves it.
 * `setUp` returns these along with the lock, so a test can read what was stored, spoil it, or step
 * through waits without real time passing. The later tests turn to unreadable records, saves that
 * get lost, and hashes made with and without the platform's help.
 */
import { pbkdf2Sync } from "node:crypto";
import { expect, test } from "vitest";
import { platformPbkdf2 } from "../../platform/crypto/platformPbkdf2";
import { memoryCredentials } from "../../platform/testing/memoryCredentials";
import { createTokenStore } from "../createTokenStore";
import { createProfileLock } from "./createProfileLock";
import { hashPin } from "./hashPin";

const setUp = () => {
  const credentials = memoryCredentials();
  const clock = { now: 1_000_000 };
  // Two rounds keep hashing quick; the count is stored in each record, so a check repeats the same
  // number. The clock is read through a function, so later changes to `clock.now` take effect.
  const lock = createProfileLock({ storage: createTokenStore(credentials, "lock:"), now: () => clock.now, rounds: 2 });
  return { credentials, clock, lock };
};

test("only the right PIN opens a locked profile", async () => {
  const { lock, credentials } = setUp();
  // The `true` counts only when reading fails. Here the read succeeds and finds no record, so the
  // profile is open and any PIN passes.
  expect(await lock.isLocked("ana", true)).toBe(false);
  expect(await lock.check("ana", "0000")).toEqual({ ok: true });

  await lock.set("ana", "0123");
  expect(await lock.isLocked("ana", false)).toBe(true);
  expect(credentials.texts.get("lock:ana")).not.toContain("0123");
  expect(await lock.check("ana", "0123")).toEqual({ ok: true });
  // Four wrong tries in a row, one short of the first wait. The last three don't have the form of
  // a PIN and count as wrong all the same.
  for (const wrong of ["0124", "123", "01234", "012a"])
    expect(await lock.check("ana", wrong)).toMatchObject({ ok: false });

  await lock.forget("ana");
  expect(await lock.isLocked("ana", true)).toBe(false);
});

test("guessing gets slow: a growing wait from the fifth wrong try on", async () => {
  const { lock, clock } = setUp();
  await lock.set("ana", "0123");
  const start = clock.now;

  // At once, as someone with a script would.
  const tries = await Promise.all(Array.from({ length: 5 }, () => lock.check("ana", "9999")));
  // The queue runs the checks one by one. If all five read the record at once, each would count
  // itself as the first and answer 4.
  expect(tries.map((answer) => !answer.ok && answer.triesLeft)).toEqual([4, 3, 2, 1, 0]);
  expect(tries[3]).toMatchObject({ waitUntil: null });
  expect(tries[4]).toMatchObject({ waitUntil: start + 30_000 });

  // During a wait the PIN isn't even compared, so the right one is refused too, and the try
  // doesn't raise the count.
  expect(await lock.check("ana", "0123")).toEqual({ ok: false, triesLeft: 0, waitUntil: start + 30_000 });
  expect(await lock.waitUntil("ana")).toBe(start + 30_000);

  // The wait is over at the very millisecond it names, since only a later end still blocks.
  clock.now = start + 30_000;
  expect(await lock.waitUntil("ana")).toBeNull();
  expect(await lock.check("ana", "9999")).toMatchObject({ waitUntil: clock.now + 60_000 });
  // Tries 7 to 49 come a day apart, so no running wait swallows one. By the end the wait has
  // stopped growing at one day.
  for (let tries = 7; tries < 50; tries++) {
    clock.now += 86_400_000;
    await lock.check("ana", "9999");
  }
  expect(await lock.waitUntil("ana")).toBe(clock.now + 86_400_000);

  clock.now += 86_400_000;
  expect(await lock.check("ana", "0123")).toEqual({ ok: true });
  // The right PIN has set the count back to 0, so this is a first wrong try again.
  expect(await lock.check("ana", "9999")).toMatchObject({ triesLeft: 4 });
});

test("a clock that was set back doesn't draw a wait out", async () => {
  const { lock, clock } = setUp();
  await lock.set("ana", "0123");
  for (let tries = 0; tries < 5; tries++) await lock.check("ana", "9999");
  // The stored end now lies 930 seconds ahead, more than the 30 that five tries earn, so it is
  // moved to 30 seconds from the new time.
  clock.now -= 900_000;
  expect(await lock.waitUntil("ana")).toBe(clock.now + 30_000);
  clock.now += 20_000;
  // The moved end was also written back, so 10 of the 30 seconds remain. Unsaved, it would begin
  // again with each read.
  expect(await lock.check("ana", "0123")).toMatchObject({ ok: false, waitUntil: clock.now + 10_000 });
  clock.now += 10_000;
  expect(await lock.check("ana", "0123")).toEqual({ ok: true });
});

test.each([
  ["damaged", (credentials: ReturnType<typeof memoryCredentials>) => credentials.texts.set("lock:ana", "{cut off")],
  ["of another form", (credentials) => credentials.texts.set("lock:ana", '{"v":2}')],
  ["out of reach", (credentials) => Object.assign(credentials.broken, { reading: true })],
] as [string, (credentials: ReturnType<typeof memoryCredentials>) => void][])(
  "a record that is %s neither opens a profile nor locks one",
  async (_how, breakRecord) => {
    const { lock, credentials } = setUp();
    await lock.set("ana", "0123");
    breakRecord(credentials);
    // With the read failing, `isLocked` can only hand back what it was given. `check` has no such
    // fallback and rejects.
    for (const known of [true, false]) expect(await lock.isLocked("ana", known)).toBe(known);
    await expect(lock.check("ana", "0123")).rejects.toThrow();
  },
);

test("a PIN that isn't one, or that the device lost, is refused", async () => {
  const { credentials } = setUp();
  // Reports each save as done but stores nothing, so only reading the record back in `set` reveals
  // the loss.
  const forgetful = createTokenStore({ ...credentials, save: async () => true });
  const lock = createProfileLock({ storage: forgetful, rounds: 2 });
  await expect(lock.set("ana", "12345")).rejects.toThrow("A PIN is 4 digits.");
  await expect(lock.set("ana", "0123")).rejects.toThrow("The PIN wasn't saved.");
});

test("a hash made with the platform's help is checked without it, and the other way round", async () => {
  expect(platformPbkdf2()).toBeDefined();
  const salt = Uint8Array.from({ length: 16 }, (_, index) => index * 16);
  // Node's own result is the yardstick for both ways, so they can't pass by agreeing on the same
  // wrong value.
  const expected = pbkdf2Sync("0123", salt, 1000, 32, "sha256").toString("hex");
  expect(await hashPin("0123", salt, 1000, { webCrypto: false })).toBe(expected);
  expect(await hashPin("0123", salt, 1000)).toBe(expected);
});
