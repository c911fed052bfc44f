/*
 * Drives a video engine by hand: a fake video stands in its ref, the tests fire the events that a
 * view would, and the clock is fake. What comes out is checked in three places: the engine's
 * status, the properties of the fake video, and the notices told to listeners. Loading matters to
 * the order of calls, because a seek, a failure or a question for the place is answered
 * differently before `onLoaded` than after it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setSessionSound } from "../../../platform/video/sessionSound";
import { fakeVideo } from "../testing/fakeVideo";
import { createVideoEngine, type VideoEngineWishes } from "./createVideoEngine";
import { setSessionSpeed } from "./sessionSpeed";

beforeEach(() => void vi.useFakeTimers());
// Speed and sound belong to the session and outlive an engine, so without this one test's choice
// would reach the next.
afterEach(() => {
  vi.useRealTimers();
  setSessionSpeed(1);
  setSessionSound({ volume: 1, muted: false });
});

/**
 * `NotAllowedError` is the name with which a browser rejects `play()` when it doesn't permit the
 * start.
 */
const refusal = () => Object.assign(new Error("not allowed"), { name: "NotAllowedError" });

/**
 * Opens an engine that may retry once by itself and knows no starting place, unless `wishes` says
 * otherwise. `told` keeps only the types of the notices, in their order.
 */
const openEngine = (wishes: Partial<VideoEngineWishes> = {}) => {
  const engine = createVideoEngine("one", () => ({
    withSound: false,
    canAutoRetry: true,
    startAt: () => undefined,
    ...wishes,
  }));
  const video = fakeVideo();
  engine.videoRef.current = video;
  const told: string[] = [];
  engine.onNotice(({ type }) => told.push(type));
  // The length must be set before `onLoaded`, which reads it. The wait of 0 ms lets the
  // asynchronous start settle, so that its result is in the status.
  const load = async (duration = 6000) => {
    video.duration = duration;
    engine.events.onLoaded();
    await vi.advanceTimersByTimeAsync(0);
  };
  return { engine, video, told, load, status: engine.status, events: engine.events };
};

test("a video begins where it should, at the speed last chosen, and plays once its picture moves", async () => {
  setSessionSpeed(1.5);
  const { engine, video, load, status, events, told } = openEngine({ startAt: () => 2400 });
  expect(status()).toMatchObject({ position: 2400, playing: false, buffering: true, wanted: true });
  events.onPosition(); // a page's element tells of 0 before it has loaded
  expect(engine.place()).toBeUndefined();

  await load();
  expect(video).toMatchObject({ currentTime: 2400, playbackRate: 1.5, paused: false });
  expect(status()).toMatchObject({ position: 2400, duration: 6000, playing: false });

  // A start that succeeds doesn't set `playing`; only the event of a moving picture does.
  events.onMoving(true);
  expect(status()).toMatchObject({ playing: true, buffering: false });
  expect(told).toEqual(["playing"]);
});

test("a stream that is opened anew in the middle keeps its place", async () => {
  const { engine, video, load, events } = openEngine();
  await load();
  engine.seek(4500);
  // With `readyState` 0 the engine doesn't believe `currentTime`. Otherwise both events below
  // would overwrite 4500 with 0.
  Object.assign(video, { readyState: 0, currentTime: 0 });
  events.onWaiting(true);
  events.onPosition();
  expect(engine.place()).toBe(4500);
});

test("a browser that refuses sound gets a silent start, until the user asks for sound", async () => {
  const { engine, video, load, status } = openEngine();
  video.play.mockRejectedValueOnce(refusal());
  await load();
  expect(status()).toMatchObject({ muted: true, blocked: true, wanted: true });
  // Asking for sound writes it to the session, the status and the video, and clears `blocked`.
  engine.toggleMute();
  expect(status()).toMatchObject({ muted: false, blocked: false });
  expect(video.muted).toBe(false);
});

test("where sound is a must, a refused start waits for a press", async () => {
  const { engine, video, load, status } = openEngine({ withSound: true });
  video.play.mockRejectedValueOnce(refusal());
  await load();
  expect(status()).toMatchObject({ refused: true, wanted: false, muted: false });
  // The refusal has set `wanted` to false, so this press turns it on and starts again. The mock
  // rejects only once.
  engine.togglePlay();
  await vi.advanceTimersByTimeAsync(0);
  expect(status()).toMatchObject({ refused: false, wanted: true });
});

test("a pause while the video still starts is no refusal", async () => {
  const { engine, video, load, status } = openEngine();
  // The promise below puts its own `reject` here at once, so the test decides when the start
  // breaks off.
  let interrupt = (_error: Error) => {};
  video.play.mockReturnValueOnce(
    new Promise((_, reject) => {
      interrupt = reject;
    }),
  );
  await load();
  engine.togglePlay();
  interrupt(Object.assign(new Error("interrupted"), { name: "AbortError" }));
  await vi.advanceTimersByTimeAsync(0);
  // A second call would be the silent start that follows a refusal. An interrupted one leaves the
  // status as the pause made it.
  expect(video.play).toHaveBeenCalledTimes(1);
  expect(status()).toMatchObject({ wanted: false, muted: false, blocked: false });
});

test("a failure is tried again once, then told, and forgotten when the video moves after all", async () => {
  const { engine, events, status, told, load } = openEngine();
  events.onFailed();
  events.onFailed(); // some failures are told twice
  expect(status().buffering).toBe(true);
  await vi.advanceTimersByTimeAsync(2499);
  expect(status().failed).toBeUndefined();
  expect(told).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  expect(told).toEqual(["retry"]);
  expect(engine.place()).toBeUndefined(); // nothing was seen: the retry begins where this one should have

  // The one retry is used up, so this failure is told without another 2.5 s.
  events.onFailed();
  expect(status()).toMatchObject({ buffering: false, failed: expect.stringContaining("didn't start") });
  await load();
  events.onMoving(true);
  expect(status().failed).toBeUndefined();
  // A moving picture clears the failure but doesn't give the retry back. The text differs now
  // because the video has loaded.
  events.onFailed();
  expect(status().failed).toMatch(/^It can't be played any further/);
});

test("a retry that was called off ends in the failure, and one that a moving picture outran in nothing", async () => {
  const first = openEngine();
  first.events.onFailed();
  first.engine.cancelRetry();
  const second = openEngine();
  second.events.onFailed();
  await second.load();
  second.events.onMoving(true);
  // Twice the delay of a retry, so one that was still pending would have been told.
  await vi.advanceTimersByTimeAsync(5000);
  expect([first.told, second.told]).toEqual([[], ["playing"]]);
  expect([first.status().failed, second.status().failed]).toEqual([expect.any(String), undefined]);
});

test("what can't be decoded is had converted once it breaks off at the same place again", async () => {
  const wishes = { canAutoRetry: true, canConvert: true };
  const { engine, events, video, told, load } = openEngine(wishes);
  const retries: unknown[] = [];
  // A plain retry would add `undefined` here, so the list also shows one that shouldn't have come.
  engine.onNotice((notice) => notice.type === "retry" && retries.push(notice.refused));
  await load();
  Object.assign(video, { currentTime: 600 });
  events.onPosition();
  events.onFailed(true);
  expect(told).toEqual([]); // it may have been a moment's weakness of the device
  // The first break came at 600 after a start from 0; this one comes at 600 after 600, without any
  // progress. That asks for the conversion at once and drops the pending retry, as the 5 s below
  // prove.
  events.onFailed(true);
  expect(retries).toEqual(["media"]);
  await vi.advanceTimersByTimeAsync(5000);
  expect(retries).toEqual(["media"]);
});

test("a film that fails in its last second has ended, and can be played again", async () => {
  const { engine, events, video, told, status, load } = openEngine();
  await load();
  // It is a little shorter than the server says.
  Object.assign(video, { currentTime: 5998.6, duration: 5999 });
  events.onPosition();
  // The shorter of the two lengths counts: 5999 less 5998.6 leaves 0.4 s. The second failure finds
  // the video already over and tells nothing more.
  events.onFailed(true);
  events.onFailed();
  expect(told).toEqual(["ended"]);
  expect(status()).toMatchObject({ wanted: false, failed: undefined });
  // A video that broke off at its end can't seek any more, so the engine keeps the new place and
  // asks for a fresh start.
  engine.seek(3000);
  expect(told).toEqual(["ended", "retry"]);
  expect(engine.place()).toBe(3000);
});

test("another address goes on where the video stands, and clears the failure of the one before", async () => {
  const { engine, events, status, video, load } = openEngine({ startAt: () => 60, canAutoRetry: false });
  await load();
  events.onMoving(true);
  engine.seek(3000);
  events.onFailed();
  engine.reopen("two");
  expect(status()).toMatchObject({ url: "two", failed: undefined, buffering: true, playing: false });

  // Without a known length the 0 isn't taken for a place. After loading, the kept 3000 wins over
  // the 60 of `startAt`, which counts only for the first load.
  Object.assign(video, { duration: Number.NaN, currentTime: 0 });
  events.onPosition();
  expect(engine.place()).toBe(3000);
  await load();
  expect(video.currentTime).toBe(3000);
});

// The last place is 0.25 s before the end: 6000 less 0.25 is 5999.75.
test.each([
  [-5, 0],
  [90, 90],
  [9000, 5999.75], // at the very end the video would be over
])("seeking to %i s lands at %f s", async (sec, landed) => {
  const { engine, video, load, status } = openEngine();
  await load();
  engine.seek(sec);
  expect([video.currentTime, status().position]).toEqual([landed, landed]);
});

// Both skips add up to 20 s and are laid on the start once the length is known. In the second row
// that start is 6000 / 4 = 1500, which gives 1520; until then the status counts from 0.
test.each([
  ["a place that is known", () => 2400, 2420],
  ["a place that its length tells", (length: number) => length / 4 || undefined, 1520],
  ["its beginning", () => undefined, 20],
])("what is skipped before the video has loaded counts from %s", async (_from, startAt, sec) => {
  const { engine, video, load, status } = openEngine({ startAt });
  for (const by of [10, 10]) engine.seek(status().position + by);
  await load();
  expect([video.currentTime, status().position]).toEqual([sec, sec]);
});

// The length first told is 300. At 302 the overrun is under 5 s and 1.99 s are left, more than the
// 0.5 s of rounding, so the video jumps to its end. At 300.04 only 0.03 s are left, and it plays
// on. An overrun of 30 s is no repetition, so the position isn't held at 300.
test.each([
  ["a stream that shows its last moments twice ends where it said", 302, 302, 300],
  ["a length that was rounded is played out", 300.04, 300.01, 300],
  ["a broadcast that goes on is no repetition", 330, 300.01, 300.01],
])("%s", async (_, duration, at, position) => {
  const { video, load, status, events } = openEngine();
  await load(300);
  Object.assign(video, { duration, currentTime: 300.01 });
  events.onPosition();
  expect([video.currentTime, status().position]).toEqual([at, position]);
});

test("sound that was turned down to nothing comes back to be heard", async () => {
  const { engine, video, status } = openEngine();
  // The volume is clamped to 0, and 0 counts as muted. Unmuting at 0 would stay silent, so the
  // engine takes 0.6 instead.
  engine.setVolume(-1);
  expect(video).toMatchObject({ volume: 0, muted: true });
  engine.toggleMute();
  expect(video).toMatchObject({ volume: 0.6, muted: false });
  Object.assign(video, { volume: 0.3, muted: true }); // the keys of the system
  engine.events.onSound();
  expect(status()).toMatchObject({ volume: 0.3, muted: true });
});

test("no video starts louder than the one before, and none silent because a browser wanted it so", async () => {
  openEngine().engine.setVolume(0.3);
  const refused = openEngine();
  // The forced silence goes into this engine's status but not into the session, from which the
  // next video takes its sound.
  refused.video.play.mockRejectedValueOnce(refusal());
  await refused.load();
  expect(refused.video).toMatchObject({ volume: 0.3, muted: true });

  const next = openEngine();
  await next.load();
  expect(next.video).toMatchObject({ volume: 0.3, muted: false });
  expect(next.status()).toMatchObject({ volume: 0.3, muted: false });
});

test("a video that runs again isn't waiting, whatever its browser leaves unsaid", async () => {
  const { engine, video, load, status, events } = openEngine();
  await load();
  events.onMoving(true);
  video.currentTime = 10;
  events.onWaiting(true);
  events.onPosition();
  engine.seek(500);
  // The playhead stands exactly where the seek put it, so nothing has moved yet. The 0.2 s below
  // are a step forward of less than 2 s, which is playing and no seek.
  events.onPosition();
  expect(status().buffering).toBe(true);
  video.currentTime = 500.2;
  events.onPosition();
  expect(status().buffering).toBe(false);
});

test("a video that the browser stopped with its page plays on, one that was paused doesn't", async () => {
  const { engine, video, load, events } = openEngine();
  await load();
  events.onMoving(true);
  // Set without `onPaused`, so `wanted` stays true and `resume` starts the video. A pause through
  // `togglePlay` clears it.
  video.paused = true;
  engine.resume();
  expect(video.paused).toBe(false);
  engine.togglePlay();
  engine.resume();
  expect(video.paused).toBe(true);
});

test("a file that nobody can jump in is asked for in parts, before it is seen from its beginning", async () => {
  const { engine, video, told, status } = openEngine({ canConvert: true, startAt: () => 600 });
  // A seekable range that ends at 0 means that no jump is possible. The engine then returns before
  // it counts as loaded, so it has no place, while the status keeps the 600 to begin at.
  Object.assign(video, { duration: 6000, seekable: { length: 1, end: () => 0 } });
  engine.events.onLoaded();
  expect(told).toEqual(["retry"]);
  expect([engine.place(), status().position]).toEqual([undefined, 600]);
});

test("only a seek to where nothing is loaded is told as one", async () => {
  const { engine, video, told, load } = openEngine();
  await load();
  // 50 lies within the loaded 0 to 60, and 70 doesn't.
  Object.assign(video, { buffered: { length: 1, start: () => 0, end: () => 60 } });
  engine.seek(50);
  expect(told).toEqual([]);
  engine.seek(70);
  expect(told).toEqual(["jump"]);
});

test("a seek that finds its picture at once is told in one go, without a wait in between", async () => {
  const { engine, load, status, events } = openEngine();
  await load();
  events.onMoving(true);
  const heard: unknown[] = [];
  engine.onChange(() => heard.push([status().position, status().buffering]));

  engine.seek(300);
  // The status changes at once; only the listeners are held back, for 40 ms after a seek. Both
  // waiting events fall into that time, so they hear one change with the final state.
  expect(status().position).toBe(300);
  events.onWaiting(true);
  events.onWaiting(false);
  expect(heard).toEqual([]);
  vi.advanceTimersByTime(100);
  expect(heard).toEqual([[300, false]]);

  engine.seek(600);
  // This wait isn't over when the 40 ms are, so it is told.
  events.onWaiting(true);
  vi.advanceTimersByTime(100);
  expect(heard.at(-1)).toEqual([600, true]);
});
