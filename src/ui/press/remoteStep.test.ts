/*
 * Runs remoteStep over short sequences of key events, with 0 standing for an event that doesn't
 * step.
 */
import { expect, test } from "vitest";
import { remoteStep } from "./remoteStep";

test("a short press steps once, and a held key at each repeat", () => {
  const steps = (...events: [eventType: string, eventKeyAction?: number][]) =>
    events.map(([eventType, eventKeyAction]) => remoteStep({ eventType, eventKeyAction }) ?? 0);
  expect(steps(["left", 0], ["left", 1])).toEqual([0, -1]);
  expect(steps(["right"])).toEqual([1]); // some remotes tell only that it was pressed
  // A long key counts when it goes down, so two repeats step twice and the release adds nothing.
  expect(steps(["longRight", 0], ["longRight", 0], ["longRight", 1])).toEqual([1, 1, 0]);
  expect(steps(["up", 1], ["longSelect", 0])).toEqual([0, 0]);
});
