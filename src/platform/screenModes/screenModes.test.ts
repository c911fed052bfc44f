/*
 * Checks the browser's screen modes and media keys against a DOM whose missing or read-only
 * members are faked. `given` lays own properties over the page's objects, `videoWith` does so for
 * a new video, and the cleanup removes those of the document and its root element so that built-in
 * ones show again. Calls are counted to tell which way `pageScreen` chose.
 */
import { afterEach, expect, test, vi } from "vitest";
import type { VideoHandle } from "../video/types";
import { listenToMediaKeys } from "./listenToMediaKeys";
import { pageScreen } from "./pageScreen";

const screen = pageScreen!;
const page = document.documentElement;
const refuse = () => Promise.reject(new TypeError("no"));

afterEach(() => {
  for (const name of ["fullscreenElement", "exitFullscreen", "pictureInPictureElement", "exitPictureInPicture"]) {
    Reflect.deleteProperty(document, name);
  }
  Reflect.deleteProperty(page, "requestFullscreen");
});

/**
 * Assigning would fail on getters without a setter, so the members are defined; `configurable` is
 * what lets the cleanup delete them.
 */
const given = <Thing extends object>(thing: Thing, members: object) => {
  for (const [name, value] of Object.entries(members))
    Object.defineProperty(thing, name, { value, configurable: true });
  return thing;
};
const videoWith = (members: object) => given(document.createElement("video"), members) as VideoHandle;

test("the page fills the screen, or the video alone where only that is allowed", async () => {
  const webkitEnterFullscreen = vi.fn();
  const video = videoWith({ webkitEnterFullscreen });
  const requestFullscreen = vi.fn(async () => {});
  given(page, { requestFullscreen });
  const lock = vi.fn(refuse);
  given(window.screen, { orientation: { lock } });
  screen.toggleFullscreen(video);
  // The lock is asked for in the `then` of the request, one microtask later. Its refusal is
  // swallowed, so the test goes on.
  await Promise.resolve();
  expect([requestFullscreen.mock.calls.length, webkitEnterFullscreen.mock.calls.length]).toEqual([1, 0]);
  expect(lock).toHaveBeenCalledWith("landscape");

  given(page, { requestFullscreen: refuse });
  screen.toggleFullscreen(video);
  // The fallback runs only after the promise has been rejected, hence the polling.
  await expect.poll(() => webkitEnterFullscreen).toHaveBeenCalledTimes(1);

  // Without the method the fallback runs within the call itself, so the count is already 2 when
  // the toggle returns.
  given(page, { requestFullscreen: undefined });
  screen.toggleFullscreen(video);
  expect(webkitEnterFullscreen).toHaveBeenCalledTimes(2);
});

test("the same key leaves fullscreen, whoever began it", () => {
  // The refusal must be caught in `leaveFullscreen`, or it would surface as an unhandled
  // rejection.
  const exitFullscreen = vi.fn(refuse);
  given(document, { fullscreenElement: document.body, exitFullscreen });
  screen.toggleFullscreen(null);
  expect(exitFullscreen).toHaveBeenCalledTimes(1);
});

test("a video floats, and comes back by the same key", async () => {
  const requestPictureInPicture = vi.fn(async () => {});
  await screen.toggleFloating(videoWith({ requestPictureInPicture }));
  expect(requestPictureInPicture).toHaveBeenCalledTimes(1);

  const exitPictureInPicture = vi.fn(async () => {});
  const another = document.createElement("video");
  // Whichever video floats, the toggle ends that first: `own` isn't floated, so the requests stay
  // at 1 and the single exit comes from the toggle.
  given(document, { pictureInPictureElement: another, exitPictureInPicture });
  const own = videoWith({ requestPictureInPicture });
  await screen.toggleFloating(own);
  screen.stopFloating(own); // the player goes, and the other video isn't its own
  expect([requestPictureInPicture.mock.calls.length, exitPictureInPicture.mock.calls.length]).toEqual([1, 1]);
});

test("Firefox has a track for subtitles as its window opens, and no key of its own over the video", async () => {
  vi.spyOn(navigator, "userAgent", "get").mockReturnValue(
    "Mozilla/5.0 (X11; Linux x86_64; rv:140.0) Gecko/20100101 Firefox/140.0",
  );
  const opened: unknown[] = [];
  const addTextTrack = vi.fn(() => ({ mode: "hidden", cues: [] }));
  const video = videoWith({ addTextTrack });
  const element = given(video as HTMLVideoElement, {
    // Notes the state at the very moment of the request: one text track added already, and the ban
    // on floating lifted.
    requestPictureInPicture: async () => opened.push([addTextTrack.mock.calls.length, element.disablePictureInPicture]),
  });
  screen.onFloating(video, () => {});
  expect(element.disablePictureInPicture).toBe(true);
  await screen.toggleFloating(video);
  expect(opened).toEqual([[1, false]]);
  element.dispatchEvent(new Event("leavepictureinpicture"));
  expect(element.disablePictureInPicture).toBe(true);
  vi.restoreAllMocks();
});

test("subtitles go along where an iPhone fills its screen with the video alone", () => {
  const heard: boolean[] = [];
  const video = videoWith({});
  screen.onFillingAlone(video, (alone) => heard.push(alone));
  for (const event of ["begin", "end"])
    (video as HTMLVideoElement).dispatchEvent(new Event(`webkit${event}fullscreen`));
  expect(heard).toEqual([true, false]);
});

test("in Safari it floats by a mode of its own, which the player hears of", async () => {
  const element = document.createElement("video") as HTMLVideoElement & { webkitPresentationMode?: string };
  const webkitSetPresentationMode = (mode: string) => {
    element.webkitPresentationMode = mode;
    element.dispatchEvent(new Event("webkitpresentationmodechanged"));
  };
  // An undefined method fails the `typeof` check, which sends the toggle to WebKit's modes.
  given(element, { requestPictureInPicture: undefined, webkitSetPresentationMode });
  const heard: boolean[] = [];
  const stop = screen.onFloating(element, (floating) => heard.push(floating));
  await screen.toggleFloating(element);
  await screen.toggleFloating(element);
  stop();
  // This third toggle floats the video again, but after `stop` the listener no longer hears it.
  await screen.toggleFloating(element);
  expect(heard).toEqual([true, false]);
});

test("the system's media keys reach the player, also where a browser lacks one of them", () => {
  const handlers = new Map<string, ((details: object) => void) | null>();
  const setActionHandler = (action: string, handler: ((details: object) => void) | null) => {
    // `listenToMediaKeys` catches this for each key by itself, so the later ones are still set.
    if (action === "pause") throw new TypeError("unknown action");
    handlers.set(action, handler);
  };
  vi.stubGlobal("navigator", { mediaSession: { setActionHandler } });
  const play = vi.fn();
  const seekBy = vi.fn();
  const stop = listenToMediaKeys({ play, pause: () => {}, seekBy });
  handlers.get("play")?.({});
  handlers.get("seekforward")?.({ seekOffset: 30 });
  // No offset is given here, so the 10 seconds of `SKIP_SEC` apply, negated to -10.
  handlers.get("seekbackward")?.({});
  expect(play).toHaveBeenCalledTimes(1);
  expect(seekBy.mock.calls).toEqual([[30], [-10]]);
  stop();
  // Three remain: `pause` threw before it was stored, and the optional keys weren't given, so they
  // were never set.
  expect([...handlers.values()]).toEqual([null, null, null]);
});
