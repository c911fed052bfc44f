import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { CastAnswer } from "../../../source/contract/cast";
import { openEngine } from "../testing/openEngine";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** An album that plays here until a television takes it, which tells what a test says. */
const sendOver = async (ids = "abcd") => {
  const opened = openEngine();
  const { state, source, item, load } = opened;
  state().playQueue([...ids].map(item));
  await load(40);
  state().playOn("tv");
  const tells = async (itemId: string | "idle" | "gone", positionSec = 0, sec = 3) => {
    const playing: CastAnswer = { itemId, positionSec, durationSec: 100, playing: true, volume: 50 };
    vi.mocked(source.getCastState).mockResolvedValue(itemId === "idle" || itemId === "gone" ? itemId : playing);
    await vi.advanceTimersByTimeAsync(sec * 1000);
  };
  const sent = () => vi.mocked(source.castSongs).mock.calls.map(([, songs]) => songs);
  return { ...opened, tells, sent };
};

test("a television gets the song from where it is, with all that follow, and goes through them by itself", async () => {
  const { state, element, source, tells, sent } = await sendOver();
  expect(sent()).toEqual([{ itemIds: ["a", "b", "c", "d"], positionSec: 40 }]);
  expect(element.paused).toBe(true);
  await tells("a", 40);
  expect(state()).toMatchObject({ playing: true, position: 43 });
  await tells("b");
  expect(state()).toMatchObject({ playing: true, current: { id: "b" } });
  // Somebody there leaves one out.
  await tells("d");
  expect(state().current?.id).toBe("d");
  expect(sent()).toHaveLength(1);
  await tells("d", 99, 15);
  await tells("idle");
  expect(state().playing).toBe(false);
  expect(source.castCommand).not.toHaveBeenCalled();
});

test("what is changed here holds there from the next song on", async () => {
  const { state, item, tells, sent } = await sendOver();
  await tells("a", 40);
  state().playNext([item("x")]);
  await tells("b");
  expect(state().current?.id).toBe("x");
  expect(sent().at(-1)).toEqual({ itemIds: ["x", "b", "c", "d"], positionSec: 0 });
});

test("the music comes back where it was, and waits here if something else has taken the television", async () => {
  const { state, element, source, load, tells } = await sendOver();
  await tells("a", 40);
  state().playOn();
  await load();
  expect(source.castCommand).toHaveBeenCalledWith("tv", "stop", undefined);
  expect([element.currentTime, element.paused]).toEqual([43, false]);

  for (const end of ["film", "gone", "taken"]) {
    vi.mocked(source.castCommand).mockClear();
    state().playOn("tv");
    await tells("a", 50);
    if (end === "taken") state().playOn(undefined, true);
    else await tells(end, 0, 40);
    expect(state().playing).toBe(false);
    state().playOn();
    await load();
    expect([element.paused, state().current?.id]).toEqual([true, "a"]);
    expect(source.castCommand).not.toHaveBeenCalled();
    state().toggle();
  }
});
