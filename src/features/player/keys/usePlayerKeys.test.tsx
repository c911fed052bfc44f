/*
 * Renders a bare player around the hook, fires key events at it and checks which callbacks ran, in
 * which order and with which values. The callbacks write to one shared list, `calls`, as words
 * such as "seek 90". `press` covers a single key from mount to unmount and empties the list as it
 * reads it; the test of a held key mounts the player itself, since its events must reach the same
 * mounted hook.
 */
import { cleanup, fireEvent, render } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setIdleScreenUp } from "../../../navigation/idle/idleScreenUp";
import { fakePlayhead } from "../testing/fakePlayhead";
import { usePlayerKeys } from "./usePlayerKeys";

const video = { paused: false, volume: 0.5, playbackRate: 1 };
const calls: string[] = [];
/**
 * Objects are left out of the note, so `setPanel("volume", { forMoment: true })` reads "panel
 * volume".
 */
const note =
  (name: string) =>
  (...values: unknown[]) =>
    void calls.push([name, ...values.filter((value) => typeof value !== "object")].join(" "));

const Player = () => {
  usePlayerKeys({
    videoRef: { current: video as never },
    playhead: fakePlayhead(100),
    togglePlay: note("toggle"),
    seek: note("seek"),
    setVolume: note("volume"),
    toggleMute: note("mute"),
    setSpeed: note("speed"),
    setPanel: note("panel"),
    reveal: note("reveal"),
    toggleFullscreen: note("fullscreen"),
  });
  return (
    <>
      <div data-testid="picture" />
      <div data-player-controls="1">
        <div data-testid="key" />
      </div>
    </>
  );
};

// A test that reads `calls` without emptying it, as the one of the held key does, would otherwise
// leave its notes to the next.
beforeEach(() => void calls.splice(0));
afterEach(cleanup);

const press = (key: string, on: "picture" | "key" = "picture", init: KeyboardEventInit = {}) => {
  const { getByTestId, unmount } = render(<Player />);
  // `fireEvent` returns false once a handler has called `preventDefault`, so `taken` is its
  // opposite.
  const goesOn = fireEvent.keyDown(getByTestId(on), { key, ...init });
  unmount();
  return { calls: calls.splice(0), taken: !goesOn };
};

// The values follow from the fakes: the playhead stands at 100, so a step back seeks to 90, and
// the volume goes from 0.5 to 0.6. "F" is in neither table of keys, so it brings the controls and
// nothing more.
test.each([
  [" ", "picture", ["toggle", "reveal"]],
  [" ", "key", ["reveal"]], // presses the key
  ["k", "key", ["toggle", "reveal"]],
  ["ArrowLeft", "picture", ["seek 90", "reveal"]],
  ["ArrowLeft", "key", ["reveal"]], // moves the focus
  ["ArrowUp", "picture", ["volume 0.6", "panel volume", "reveal"]],
  ["<", "picture", ["speed 0.75", "reveal"]],
  ["F", "picture", ["reveal"]],
] as const)("%o on the %s", (key, on, expected) => expect(press(key, on).calls).toEqual(expected));

test("a letter of another alphabet counts as the Latin one in its place", () => {
  expect(press("л", "picture", { code: "KeyK" }).calls).toEqual(["toggle", "reveal"]);
  // A letter that is Latin already counts as typed, even when it sits on another key's place.
  expect(press("m", "picture", { code: "Semicolon" }).calls).toEqual(["mute", "reveal"]);
});

test("the browser's own shortcuts stay its own", () => {
  expect(press("f", "picture", { ctrlKey: true })).toEqual({ calls: [], taken: false });
  expect(press("ArrowLeft", "picture", { altKey: true })).toEqual({ calls: [], taken: false });
});

test("a key that is held switches once, and seeks no faster than a server can follow", () => {
  vi.useFakeTimers();
  const { getByTestId } = render(<Player />);
  for (const key of ["f", "ArrowRight"]) {
    // Ten events for each key, 50 ms apart, the first of them a press and the rest repeats.
    for (let time = 0; time < 500; time += 50) {
      fireEvent.keyDown(getByTestId("picture"), { key, repeat: time > 0 });
      vi.advanceTimersByTime(50);
    }
  }
  vi.useRealTimers();
  // The fake playhead never moves, so both seeks ask for 110. `reveal` is filtered out because it
  // also runs for the repeats that are dropped.
  expect(calls.filter((call) => call !== "reveal")).toEqual(["fullscreen", "seek 110", "seek 110"]);
});

test("the key that ends the idle screen does nothing else", () => {
  setIdleScreenUp(true);
  expect(press("k").calls).toEqual([]);
  // The idle screen's state outlives the player, and would silence the keys of the next test.
  setIdleScreenUp(false);
});

test("a television's media keys are asked for and heard, and its arrows bring the controls", () => {
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  const registerKeyBatch = vi.fn();
  // Keys other than these two get an undefined code, as on a television that lacks them.
  const getKey = (name: string) => ({ code: { MediaPause: 19, MediaFastForward: 417 }[name] });
  vi.stubGlobal("tizen", { tvinputdevice: { registerKeyBatch, getKey } });
  expect(press("", "key", { keyCode: 417 } as KeyboardEventInit)).toEqual({
    calls: ["seek 110", "reveal"],
    taken: true,
  });
  expect(press("", "key", { keyCode: 19 } as KeyboardEventInit).calls).toEqual(["toggle", "reveal"]);
  // A held pause key must not toggle again, but still brings the controls.
  expect(press("", "key", { keyCode: 19, repeat: true } as KeyboardEventInit).calls).toEqual(["reveal"]);
  expect(registerKeyBatch.mock.calls[0]?.[0]).toContain("MediaPlayPause");
  expect(press("ArrowUp").calls).toEqual(["reveal"]);
});
