/*
 * Tests the switch against a server played by hand. Each write waits in `sent` until the test
 * answers it, so a test can press again in between and see what is shown and what has gone out.
 * `drawKey` ties the hook to these writes.
 */
import { act, renderHook, waitFor } from "@testing-library/react";
import { expect, test } from "vitest";
import { useOptimisticToggle } from "./useOptimisticToggle";

/** Writes that a test answers one by one. */
const answeredWrites = () => {
  const sent: { on: boolean; succeed: () => Promise<void>; refuse: () => Promise<void>; lose: () => Promise<void> }[] =
    [];
  const write = (on: boolean) =>
    new Promise<void>((resolve, reject) => {
      // An entry appears only when a write is really sent, so the length of `sent` tells what the
      // queue still holds back.
      sent.push({
        on,
        succeed: () => act(async () => resolve()),
        // A refusal carries a status, a lost answer is a bare TypeError. Only the latter is
        // expected to be sent again.
        refuse: () => act(async () => reject(Object.assign(new Error(), { status: 403 }))),
        lose: () => act(async () => reject(new TypeError("Failed to fetch"))),
      });
    });
  return { sent, write };
};

const drawKey = () => {
  const { sent, write } = answeredWrites();
  const { result, rerender } = renderHook(({ value, id }) => useOptimisticToggle(value, write, id), {
    initialProps: { value: false, id: "one" },
  });
  // The toggle's promise is not awaited, as it settles only after the write is answered. Reading
  // `result.current` at each press gets the toggle of the latest draw.
  const press = () => act(async () => void result.current[1]());
  return { sent, press, rerender, isOn: () => result.current[0] };
};

test("it shows the last press while the writes follow one after another", async () => {
  const { sent, press, isOn } = drawKey();
  await press();
  await press();
  expect([isOn(), sent.length]).toEqual([false, 1]);
  await sent[0]!.succeed();
  expect(sent.map(({ on }) => on)).toEqual([true, false]);
  await sent[1]!.succeed();
  expect(isOn()).toBe(false);
});

test("it turns back when the server refuses, to what the server holds", async () => {
  const { sent, press, isOn } = drawKey();
  await press();
  await press();
  // Another write is still waiting, so this failure does not touch what is shown.
  await sent[0]!.refuse();
  expect(isOn()).toBe(false);
  await press();
  await sent[1]!.succeed();
  expect(isOn()).toBe(true);
  // The last write fails, and the switch returns to false, which the write before it had saved.
  await sent[2]!.refuse();
  expect(isOn()).toBe(false);
});

test("a write whose answer got lost is sent once more", async () => {
  const { sent, press, isOn } = drawKey();
  await press();
  await sent[0]!.lose();
  // The repeat may take a while, so this waits longer than the usual second.
  await waitFor(() => expect(sent).toHaveLength(2), { timeout: 5000 });
  await sent[1]!.succeed();
  expect([isOn(), sent.length]).toEqual([true, 2]);
});

test("it follows changes from elsewhere, and starts afresh for another title", async () => {
  const { sent, press, rerender, isOn } = drawKey();
  await press();
  await sent[0]!.succeed();
  rerender({ value: true, id: "one" });
  rerender({ value: false, id: "one" });
  expect(isOn()).toBe(false);
  await press();
  // The press for "one" is still unanswered here, yet must not show on "two".
  rerender({ value: false, id: "two" });
  expect(isOn()).toBe(false);
});
