import { expect, test } from "vitest";
import { createTestContext } from "../../../source/testing/createTestContext";
import { createHearts } from "./createHearts";

test("a page that was closed over a song leaves its heart to the next one", async () => {
  let favorite = false;
  const undo = async () => {
    favorite = false;
  };
  const { context } = createTestContext({
    client: {
      setFavorite: async (_userId, _itemId, on) => {
        favorite = on;
      },
      reportPlaybackStart: undo,
      reportPlaybackStop: undo,
    },
  });
  const closed = createHearts(context);
  await closed.report("song", "start", { positionSec: 0, paused: false });
  await closed.change("song", true);

  await undo();
  await createHearts(context).mend();
  expect(favorite).toBe(true);
  // Whatever another device changes from now on stays.
  await undo();
  await createHearts(context).mend();
  expect(favorite).toBe(false);
});
