/*
 * Runs `takePin` against an in-memory source in which the `pin` variable is the stored PIN.
 * `enter` feeds in the entries one by one, handing each outcome's step to the next call. The tests
 * then look at the last outcome and at what ended up stored, and `pin` is put back to null before
 * each test because they share it.
 */
import { beforeEach, expect, test, vi } from "vitest";
import type { PinCheck } from "../../../source/contract/profiles";
import { type PinStep, takePin } from "./takePin";

let pin: string | null = null;
/**
 * With no PIN stored, any entry passes, even a missing one; that is what lets a first PIN be set
 * without a current one.
 */
const check = (given?: string | null): PinCheck =>
  pin === null || given === pin ? { ok: true } : { ok: false, triesLeft: 4, waitUntil: null };
const source = {
  checkProfilePin: vi.fn(async (_id: string, given: string) => check(given)),
  setProfilePin: vi.fn(async (next: string | null, current?: string) => {
    const answer = check(current);
    if (answer.ok) pin = next;
    return answer;
  }),
};

beforeEach(() => {
  pin = null;
});

/** Enters one PIN after another, and tells how it ended. */
const enter = async (first: PinStep, ...pins: string[]) => {
  let outcome: Awaited<ReturnType<typeof takePin>> = { step: first };
  for (const entered of pins) {
    // A finished outcome has no step to go on from, so a surplus entry fails the test instead of
    // being ignored.
    if ("done" in outcome) throw new Error("Nothing more is asked");
    outcome = await takePin(source, "ana", outcome.step, entered);
  }
  return outcome;
};

test("a new PIN is entered twice", async () => {
  const outcome = await enter({ name: "new" }, "1234", "1243");
  expect(outcome).toMatchObject({ step: { name: "new" }, note: "The PINs didn't match. Choose one again." });
  expect(pin).toBeNull();
  expect(await enter({ name: "new" }, "1234", "1234")).toMatchObject({
    done: expect.stringMatching(/^Your PIN is set/),
  });
  expect(pin).toBe("1234");
});

test("a PIN is changed and removed only by whoever knows it", async () => {
  pin = "1234";
  const change: PinStep = { name: "current", goal: "change" };
  expect(await enter(change, "9999")).toMatchObject({
    step: change,
    note: "Wrong PIN. 4 tries left before a wait.",
  });
  expect(await enter(change, "1234", "5678", "5678")).toEqual({ done: "Your new PIN is set." });
  expect(pin).toBe("5678");

  const remove: PinStep = { name: "current", goal: "remove" };
  // "1234" was replaced by "5678" above, so the old PIN must no longer remove anything.
  expect(await enter(remove, "1234")).toMatchObject({ step: remove });
  expect(pin).toBe("5678");
  await enter(remove, "5678");
  expect(pin).toBeNull();
});
