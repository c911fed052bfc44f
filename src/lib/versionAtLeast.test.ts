/*
 * Checks that parts compare as numbers, that missing parts count as zero, that "-beta" doesn't
 * lower a version, and that unreadable ones fail even against "0".
 */
import { expect, test } from "vitest";
import { versionAtLeast } from "./versionAtLeast";

test.each([
  ["1.3.10.0", "1.3.2.0", true], // numbers, not texts
  ["1.3", "1.3.0.0", true],
  ["1.3.1.9", "1.3.2.0", false],
  ["2", "1.9.9", true],
  ["1.4.0-beta", "1.4", true],
  ["unknown", "1.0", false],
  ["1.x", "1.0", false],
  ["", "0", false],
  [undefined, "0", false],
])("%s against %s: %s", (version, minimum, enough) => {
  expect(versionAtLeast(version, minimum)).toBe(enough);
});
