/*
 * Sends `createNativeVideo` the reports that a native view would give, and checks which events
 * come out and what the view is told to do. Each test must report `loaded` before playing or
 * waiting counts for anything. Timers are fake, because a standstill becomes a pause only after a
 * delay.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createNativeVideo } from "./createNativeVideo";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** A view over a film of 100 minutes, that goes on after ten of them. */
const openView = ({ inBackground = false } = {}) => {
  const told: string[] = [];
  const tell = (what: string) => () => void told.push(what);
  const arrived: number[] = [];
  const seek = vi.fn();
  const show = vi.fn();
  const video = createNativeVideo({
    show,
    seek,
    isInBackground: () => inBackground,
    events: {
      onLoaded() {
        // Jumping within `onLoaded` matters: `loaded` reads the position right afterwards, and
        // takes 600 as the place before which progress is stale.
        video.handle.currentTime = 600;
        void video.handle.play();
      },
      onPosition: () => void told.push(`at ${video.handle.currentTime}`),
      onMoving: (moving) => void told.push(moving ? "moves" : "stands"),
      onPaused: tell("paused"),
      onWaiting: () => {},
      onArrived: (sec) => void arrived.push(sec),
      onSound: () => {},
      onEnded: tell("ended"),
      onFailed: tell("failed"),
    },
  });
  return { video, told, arrived, seek, show };
};

test("nothing is heard of the beginning of a film that goes on later", () => {
  const { video, told, seek, show } = openView();
  expect(video.handle.paused).toBe(true);
  video.loaded(6000, 1920, 1080);
  expect(seek).toHaveBeenCalledWith(600);
  expect(show).toHaveBeenLastCalledWith({ paused: false, rate: 1, volume: 1, muted: false });
  video.progressed(0.2); // from before the jump
  // Within the one second of tolerance: 599.5 isn't below 600 - 1, whereas 0.2 was, and was
  // dropped.
  video.progressed(599.5);
  video.playing(true);
  video.progressed(600.1);
  expect(told).toEqual(["at 599.5", "moves", "at 600.1"]);
  expect(video.handle).toMatchObject({ duration: 6000, videoWidth: 1920, videoHeight: 1080 });
});

test("what has played between two waits is what has come, wherever people have gone meanwhile", () => {
  const { video, arrived } = openView();
  // Before anything has loaded, a wait counts no seconds, so this adds nothing to `arrived`.
  video.buffering(true);
  video.loaded(6000, 0, 0);
  // The waits at 600 and 605 tell 0 and 5. The jump from 606 moves the starting mark to 3000, so
  // the wait at 3002 tells 2, and the second played before the jump is never counted.
  for (const [sec, jumpsTo] of [[600], [605], [606, 3000], [3002]] as const) {
    video.progressed(sec);
    if (jumpsTo) video.handle.currentTime = jumpsTo;
    else video.buffering(true);
  }
  expect(arrived).toEqual([0, 5, 2]);
});

test("a pause and a start by the system's controls are the app's own; the gap after buffering is none", () => {
  const { video, told } = openView();
  video.loaded(6000, 0, 0);
  video.playing(true);
  told.length = 0;

  video.playing(false);
  video.buffering(true);
  video.buffering(false);
  // The end of buffering started the check anew, and one millisecond before it is due, playing
  // calls it off.
  vi.advanceTimersByTime(299);
  video.playing(true);
  vi.advanceTimersByTime(1000);
  expect(told).toEqual(["moves"]);

  video.playing(false);
  vi.advanceTimersByTime(300);
  expect(told).toEqual(["moves", "paused"]);
  expect(video.handle.paused).toBe(true);
  video.playing(true);
  expect(video.handle.paused).toBe(false);
});

test("a play that follows a pause at once isn't taken back", async () => {
  const { video, told } = openView();
  video.loaded(6000, 0, 0);
  video.playing(true);
  video.handle.pause();
  video.playing(false);
  // `play` cancels the check that the standstill has just started.
  await video.handle.play();
  vi.advanceTimersByTime(1000);
  expect(told).not.toContain("paused");
});

test("in the background, where timers rest, a pause is told at once", async () => {
  const { video, told } = openView({ inBackground: true });
  video.loaded(6000, 0, 0);
  video.playing(true);
  video.playing(false);
  // Lets the promise callback run. No timer is advanced, so only "stands" is told, and not yet
  // "paused".
  await Promise.resolve();
  expect(told).toEqual(["moves", "stands"]);
});

test("a film that has ended begins anew", async () => {
  const { video, seek, told } = openView();
  video.loaded(6000, 0, 0);
  video.ended();
  expect(told).toEqual(["ended"]);
  await video.handle.play();
  expect(seek).toHaveBeenLastCalledWith(0);
});

test("other media has no length until it has loaded, too", () => {
  const { video, told } = openView();
  video.loaded(6000, 1920, 1080);
  video.reopen();
  // Playing is remembered but not told while the length is NaN; `loaded` would tell it later.
  video.playing(true);
  expect(told).toEqual([]);
  expect(video.handle).toMatchObject({ duration: Number.NaN, videoWidth: 0 });
});
