/*
 * Checks both formats at their edges: fractions of a second are cut off, and hours may outgrow two
 * digits.
 */
import { expect, test } from "vitest";
import { formatClock, formatRuntime } from "./clock";

test.each([
  [0, "00:00"],
  [59.9, "00:59"],
  [3723, "01:02:03"],
  [360_000, "100:00:00"],
  [-4, "00:00"], // a clock that runs behind never shows a minus
])("%d s reads %s", (seconds, text) => expect(formatClock(seconds)).toBe(text));

test.each([
  [undefined, ""],
  [45, "45M"],
  [120, "2H 0M"],
  [125, "2H 5M"],
])("%s minutes read %s", (minutes, text) => expect(formatRuntime(minutes)).toBe(text));
