/*
 * Checks the limit on parallel work, the order of answers and the passing on of a failure.
 */
import { expect, test } from "vitest";
import { mapInLanes } from "./mapInLanes";

test("no more than so many run at a time, and answers keep their places", async () => {
  let running = 0;
  let most = 0;
  const answers = await mapInLanes(2, [3, 1, 2, 0], async (turns) => {
    most = Math.max(most, ++running);
    // Jobs take unequal numbers of turns, so they finish in another order than they started.
    for (let turn = 0; turn < turns; turn++) await undefined;
    running -= 1;
    return turns * 10;
  });
  expect([answers, most]).toEqual([[30, 10, 20, 0], 2]);
  await expect(mapInLanes(2, [1, 2], () => Promise.reject(new Error("offline")))).rejects.toThrow("offline");
});
