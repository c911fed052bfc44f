/*
 * Renders the whole component and checks what it causes outside itself: the playback notices other
 * modules hear, and the calls that keep the screen on. It also checks, through the handle, that a
 * new title leaves the loaded media alone while a new address drops it.
 */
import { act, cleanup, render } from "@testing-library/react";
import { NativeModules } from "react-native";
import { afterEach, expect, test, vi } from "vitest";
import { onPlayback } from "../playbackNotices";
import type { VideoEvents, VideoHandle } from "./types";
import { VideoView } from "./VideoView";

afterEach(cleanup);

const events = Object.fromEntries(
  ["onLoaded", "onPosition", "onMoving", "onPaused", "onWaiting", "onSound", "onEnded", "onFailed"].map((name) => [
    name,
    vi.fn(),
  ]),
) as unknown as VideoEvents;

const draw = ({ keepAwake = true, url = "film.mp4", title = "Film" } = {}) => (
  <VideoView ref={handle} source={{ url, startSec: 90 }} events={events} nowPlaying={{ title }} keepAwake={keepAwake} />
);
/**
 * `draw` reads this only when a test calls it, so it may be declared after it.
 */
const handle: { current: VideoHandle | null } = { current: null };

test("the rest of the app hears while a video plays, and the screen stays on for as long", () => {
  const held = vi.spyOn(NativeModules.VelmoriaKeepScreenOn!, "setKeepScreenOn");
  const heard: string[] = [];
  const stop = onPlayback((notice) => heard.push(notice));
  const { rerender, unmount } = render(draw());
  // Letting the screen go sends no notice: "ended" comes only with the unmount, and asking for the
  // screen again reports "started" once more.
  rerender(draw({ keepAwake: false }));
  rerender(draw());
  expect(heard).toEqual(["started", "started"]);
  unmount();
  stop();
  expect(heard).toEqual(["started", "started", "ended"]);
  expect(held.mock.calls.flat()).toEqual([true, false, true, false]);
});

test("what is told late about a title doesn't make the video load anew, another address does", () => {
  const { rerender, container } = render(draw());
  const video = container.querySelector("video")!;
  Object.defineProperty(video, "duration", { value: 6000 });
  act(() => void video.dispatchEvent(new Event("loadedmetadata")));
  expect(video.currentTime).toBe(90);
  rerender(draw({ title: "Episode" }));
  expect(handle.current?.duration).toBe(6000);
  rerender(draw({ url: "other.mp4" }));
  // The new address calls `reopen`, which puts the length back to NaN until other media has
  // loaded.
  expect(handle.current?.duration).toBeNaN();
});
