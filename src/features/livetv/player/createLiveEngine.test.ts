/*
 * Drives the engine with a fake media element on a mocked clock. Tests open an engine whose two
 * intervals are already running, set what the element has loaded or where it stands, then let
 * seconds pass or call an event by hand and read the status. The element's position changes only
 * when a test or the engine sets it. Time passes asynchronously, so that promises such as that of
 * play can settle in between.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { VideoHandle } from "../../../platform/video/types";
import { createLiveEngine } from "./createLiveEngine";
import { liveRemoteCommand } from "./liveKeys";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** A page's element that has loaded up to `loaded`, of a stream that reaches up to `live`. */
const fakeElement = () => {
  // An end of 0 gives no range at all, as before anything has loaded; without a seekable range the
  // engine takes the current position for the edge.
  const until = (end: () => number) => ({
    get length() {
      return end() > 0 ? 1 : 0;
    },
    end,
  });
  const media = { loaded: 0, live: 0 };
  const element = {
    currentTime: 0,
    paused: true,
    muted: false,
    readyState: 4,
    buffered: until(() => media.loaded),
    seekable: until(() => media.live),
    play: vi.fn(async () => void Object.assign(element, { paused: false })),
    pause: vi.fn(() => void Object.assign(element, { paused: true })),
  };
  return { media, element };
};

const open = () => {
  const { media, element } = fakeElement();
  const lost = vi.fn();
  const engine = createLiveEngine(lost);
  engine.videoRef.current = element as unknown as VideoHandle;
  const stop = engine.run();
  const pass = (sec: number) => vi.advanceTimersByTimeAsync(sec * 1000);
  /** Enough comes, and the picture moves. */
  const start = async () => {
    // From position 0, 12 seconds ahead exceed the 8 that a start needs, so a step within the next
    // second plays.
    media.loaded = 12;
    await pass(1);
    element.currentTime = 1;
    engine.events.onMoving(true);
  };
  return { engine, media, element, lost, pass, start, stop, status: engine.status };
};

test("a channel that never comes is given up after a minute, and tuned in anew by a retry", async () => {
  const { engine, pass, status, media } = open();
  await pass(59);
  expect(status()).toMatchObject({ started: false, tuningSec: 59, over: undefined });
  await pass(1);
  expect(status().over).toBe("silent");

  engine.restart();
  expect(status()).toMatchObject({ tuningSec: 0, over: undefined });
  await pass(50);
  // This sets the count of seconds without data back to 0, so the 100 seconds since the retry
  // never hold 60 silent ones in a row.
  media.loaded = 3;
  await pass(50);
  expect(status().over).toBeUndefined(); // something came in between
});

test("an address that brings no television is given up at its second failure, and one that did isn't", async () => {
  const { engine, lost, pass, start, status } = open();
  engine.events.onFailed();
  await pass(1);
  expect(status().over).toBeUndefined();
  // Instead of calling onLost again, this failure puts the count at its limit of 60, and the next
  // full second reports the silence.
  engine.events.onFailed();
  await pass(1);
  expect([status().over, lost.mock.calls.length]).toEqual(["silent", 1]);

  engine.restart();
  await start();
  // Once the picture has moved, failures have no limit: all three reach onLost, each with its own
  // argument.
  for (const undecodable of [true, false, false]) engine.events.onFailed(undecodable);
  await pass(1);
  expect(status().over).toBeUndefined();
  expect(lost.mock.calls.slice(1)).toEqual([[true], [false], [false]]);
});

test("a stall is waited out, and one without end is told of", async () => {
  const { media, element, pass, start, status } = open();
  await start();
  expect(element.paused).toBe(false);

  // Nothing is left ahead and readyState is below 3, so one step begins the hold and the following
  // one, finding the element unpaused, pauses it.
  Object.assign(element, { currentTime: 12, readyState: 2 });
  await pass(1);
  expect([status().waiting, element.paused]).toEqual([true, true]);
  // 19 − 12 = 7 seconds ahead are enough to go on, though a start from 0 would need 8.
  media.loaded = 19;
  await pass(1);
  expect([status().waiting, element.paused]).toEqual([false, false]);

  Object.assign(element, { currentTime: 19 });
  await pass(61);
  expect(status().over).toBe("stopped");
});

test("a pause holds, also when it was pressed during a stall", async () => {
  const { engine, media, element, pass, start } = open();
  await start();
  Object.assign(element, { currentTime: 12, readyState: 2 });
  await pass(1);
  engine.togglePlay();
  // 18 seconds ahead end the hold, but the step returns before it plays, because the channel isn't
  // wanted.
  media.loaded = 30;
  await pass(5);
  expect(element.paused).toBe(true);
  engine.togglePlay();
  expect(element.paused).toBe(false);
  // With 18 seconds ahead, a low readyState is no stall; nothing waits, so 90 seconds without data
  // don't end it.
  await pass(90);
  expect(engine.status().over).toBeUndefined();
});

test.each([
  ["play", true],
  ["pause", false],
  ["playPause", false],
])("a remote's key %s leaves a channel that plays playing: %s", async (key, plays) => {
  const { engine, start, status } = open();
  await start();
  const command = liveRemoteCommand(key, false);
  if (command === "play" || command === "pause") engine.setWanted(command === "play");
  if (command === "togglePlay") engine.togglePlay();
  expect(status().wanted).toBe(plays);
});

test("what was paused goes back to the live edge, and never before the beginning", async () => {
  const { engine, media, element, pass, start, status } = open();
  await start();
  engine.togglePlay();
  media.live = 84;
  await pass(1);
  // 84 − 1 − 8 = 75, measured by the count of seconds, since a paused element sends no position.
  expect(status().behindSec).toBe(75);
  engine.goLive();
  expect([element.currentTime, status().behindSec]).toEqual([72, 0]);
  media.live = 2;
  engine.goLive();
  expect(element.currentTime).toBe(0);
});

test("what plays live counts so also when a new part has just come", async () => {
  const { engine, media, element, start, status } = open();
  await start();
  const behind = (position: number, live: number) => {
    element.currentTime = position;
    media.live = live;
    engine.events.onPosition();
    return status().behindSec;
  };
  // A new edge is measured by the one before it: 18 − 8 − 8 = 2 when 24 comes. An unchanged edge
  // leaves the last result.
  expect([behind(2, 18), behind(7, 18), behind(8, 24), behind(13, 24)]).toEqual([0, 0, 2, 2]);
  expect([behind(13, 30), behind(13, 36)]).toEqual([3, 9]); // it stands
});

test("a player that holds its start by itself is told to play as soon as it has loaded", async () => {
  const { engine, element } = open();
  // Without ranges the regular steps return early, which leaves the start to onLoaded.
  Object.assign(element, { buffered: undefined });
  engine.events.onLoaded();
  expect(element.play).toHaveBeenCalledOnce();
});

test("a file in the place of a broadcast is joined where it is by now, and begins anew at its end", async () => {
  vi.setSystemTime(1_000_000);
  const { engine, element, status } = open();
  Object.assign(element, { duration: 300 });
  engine.reopen("7"); // 235 seconds ahead of others
  engine.events.onLoaded();
  // (1000 + 235) % 300 = 35, and joining 12 seconds behind that gives 23.
  expect([element.currentTime, element.paused]).toEqual([23, false]);

  // (1277 + 235) % 300 = 12, so 12 seconds behind is exactly the beginning.
  vi.setSystemTime(1_277_000);
  element.currentTime = 300;
  engine.events.onPosition();
  engine.events.onEnded();
  expect([element.currentTime, status().over, status().behindSec]).toEqual([0, undefined, 0]);
});
