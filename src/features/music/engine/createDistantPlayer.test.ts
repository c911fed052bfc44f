/*
 * Plays an album here, hands it to a made-up television and checks that the store follows what
 * that one says. The engine asks the receiver for its state as the clock runs, so each step sets
 * an answer and lets seconds pass. What was sent there, and which commands, shows whether the
 * engine steered the television or just followed it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { AudioReceiver } from "../../../source/audio/AudioReceiver";
import { openEngine } from "../testing/openEngine";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** An album that plays here until a television takes it, which tells what a test says. */
const sendOver = async (ids = "abcd") => {
  const opened = openEngine();
  const { state, item, load } = opened;
  const tv = {
    play: vi.fn(async (_ids: readonly string[], _sec: number) => {}),
    command: vi.fn(async () => {}),
    state: vi.fn<AudioReceiver["state"]>(async () => "idle"),
  };
  state().playQueue([...ids].map(item));
  // Leaves the song at 40 seconds, the place from which the television has to take over.
  await load(40);
  state().playOn(tv);
  // The answer stays the same until the next call, however often the engine asks during these
  // seconds.
  const tells = async (itemId: string | "idle" | "gone", positionSec = 0, sec = 3) => {
    tv.state.mockResolvedValue(
      itemId === "idle" || itemId === "gone" ? itemId : { itemId, positionSec, playing: true },
    );
    await vi.advanceTimersByTimeAsync(sec * 1000);
  };
  const sent = () => tv.play.mock.calls.map(([ids, sec]) => `${ids.join("")} ${sec}`);
  return { ...opened, tv, tells, sent };
};

test("a television gets the song from where it is, with all that follow, and goes through them by itself", async () => {
  const { state, element, tv, tells, sent } = await sendOver();
  expect(sent()).toEqual(["abcd 40"]);
  expect(element.paused).toBe(true);
  await tells("a", 40);
  // The television said 40, and the 3 seconds since are counted on here.
  expect(state()).toMatchObject({ playing: true, position: 43 });
  // The server restarts.
  await tells("gone");
  await tells("idle", 0, 6);
  expect(state().playing).toBe(true);
  await tells("b");
  await tells("b");
  expect(state()).toMatchObject({ playing: true, current: { id: "b" }, position: 3 });
  // Somebody there leaves one out.
  await tells("d");
  expect(state().current?.id).toBe("d");
  // The television went from "b" to "d" by itself. The queue follows without sending anything
  // again, which would interrupt the song there.
  expect(sent()).toHaveLength(1);
  await tells("d", 99, 15);
  await tells("idle");
  expect(state().playing).toBe(false);
  expect(tv.command).not.toHaveBeenCalled();
});

test("what is changed here holds there from the next song on", async () => {
  const { state, item, tells, sent } = await sendOver();
  await tells("a", 40);
  state().playNext([item("x")]);
  await tells("b");
  expect(state().current?.id).toBe("x");
  // The television still had the old list and went on to "b". The queue here wants "x" next, so
  // the rest is sent anew, from 0.
  expect(sent().at(-1)).toBe("xbcd 0");
});

test("the music comes back where it was, and waits here if something else has taken the television", async () => {
  const { state, element, tv, load, tells } = await sendOver();
  await tells("a", 40);
  state().playOn();
  await load();
  // Moving the music back closes the distant player, which stops the television, after its
  // position of 43 was read.
  expect(tv.command).toHaveBeenCalledWith("stop", undefined);
  expect([element.currentTime, element.paused]).toEqual([43, false]);

  for (const end of ["film", "gone", "taken"]) {
    tv.command.mockClear();
    state().playOn(tv);
    await tells("a", 50);
    // `isLost` says outright that the television is gone; in the other rounds the engine has to
    // find out from its answers.
    if (end === "taken") state().playOn(undefined, true);
    else await tells(end, 0, 40);
    expect(state().playing).toBe(false);
    state().playOn();
    await load();
    expect([element.paused, state().current?.id]).toEqual([true, "a"]);
    // A stop would now end what somebody else plays there.
    expect(tv.command).not.toHaveBeenCalled();
    // Plays here again, so that the next round has music to send.
    state().toggle();
  }
});

test("songs go on there for whoever sent them, and a page that was loaded anew steers them again", async () => {
  const { state, element, tv, tells, sent } = await sendOver();
  await tells("a", 40);
  state().handOver();
  expect(state().current).toBeNull();
  // `handOver` lets go of the television before it closes the queue; otherwise closing would stop
  // the songs there.
  expect(tv.command).not.toHaveBeenCalled();
  state().playOn();
  tv.play.mockClear();
  await tells("film");
  for (const [plays, shown] of [
    ["film", undefined],
    ["c", "c"],
  ] as const) {
    await tells(plays, 20);
    // With nothing current here, the engine compares what plays there with `sent`. A film isn't
    // among them and is left alone; "c" brings the queue back at index 2.
    state().playOn({ ...tv, sent: ["a", "b", "c", "d"] });
    await tells(plays, 20, 1);
    expect(state().current?.trackId).toBe(shown);
  }
  expect(state()).toMatchObject({ playing: true, position: 21, index: 2 });
  await tells("d");
  expect(state().current?.trackId).toBe("d");
  expect([sent(), element.paused]).toEqual([[], true]);
});
