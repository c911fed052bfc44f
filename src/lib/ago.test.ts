/*
 * Checks `ago` against a fixed present, mostly where rounding carries an age into the next unit.
 */
import { expect, test } from "vitest";
import { ago } from "./ago";

const NOW = Date.UTC(2027, 0, 10);
const MINUTE = 60_000;

test.each([
  [-5, "just now"], // the server's clock may be ahead
  [20 / 60, "just now"],
  [40 / 60, "1 min ago"],
  [59.6, "1 h ago"],
  [90, "2 h ago"],
  [36 * 60, "2 d ago"],
])("%d minutes back is %s", (minutes, text) => expect(ago(NOW - minutes * MINUTE, NOW)).toBe(text));
