/*
 * Checks how the margin's share is rounded for edges from 0 to 48 in steps of 4.
 */
import { expect, test } from "vitest";
import { marginShare } from "./marginShare";

test("a margin's share has one decimal at most, and halves go up", () => {
  const edges = [0, 4, 8, 12, 16, 20, 24, 28, 32, 36, 40, 44, 48];
  expect(edges.map(marginShare).join(" ")).toBe("0% 0.4% 0.8% 1.3% 1.7% 2.1% 2.5% 2.9% 3.3% 3.8% 4.2% 4.6% 5%");
});
