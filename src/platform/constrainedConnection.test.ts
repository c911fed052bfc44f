/*
 * Checks which connections count as dear or slow, through a stubbed navigator: saving data
 * outweighs 4g, and an unknown connection isn't constrained.
 */
import { expect, test, vi } from "vitest";
import { constrainedConnection } from "./constrainedConnection";

test.each([
  [undefined, false],
  [{ effectiveType: "4g" }, false],
  [{ effectiveType: "4g", saveData: true }, true],
  [{ effectiveType: "3g" }, true],
  [{ effectiveType: "slow-2g" }, true],
])("on %j data are dear or slow: %s", (connection, constrained) => {
  vi.stubGlobal("navigator", { connection });
  expect(constrainedConnection()).toBe(constrained);
});
