/*
 * Runs the remote's hook and the seek bar's together, as a player would, against a fake
 * `TVEventHandler`. `tell` sends an event to whatever listeners are registered, and the tests
 * check what reaches `seek`, `togglePlay` and `reveal`.
 */
import { act, renderHook } from "@testing-library/react";
import { Platform } from "react-native";
import { beforeEach, expect, test, vi } from "vitest";
import { TVEventHandler } from "../../../../device/tv";
import type { RemoteKeyListener } from "../../../ui/press/remoteKeyEvent";
import { fakePlayhead } from "../testing/fakePlayhead";
import { useSeekBarRemote } from "./useSeekBarRemote";
import { useTvRemote } from "./useTvRemote";

const listeners = new Set<RemoteKeyListener>();

beforeEach(() => {
  listeners.clear();
  vi.spyOn(Platform, "isTV", "get").mockReturnValue(true);
  vi.spyOn(TVEventHandler, "addListener").mockImplementation((listener) => {
    listeners.add(listener as RemoteKeyListener);
    // Really removes the listener, so a test can see that unmounting leaves none behind.
    return { remove: () => listeners.delete(listener as RemoteKeyListener) };
  });
});

const tell = (eventType: string, ...actions: number[]) => {
  for (const eventKeyAction of actions)
    act(() => listeners.forEach((listener) => void listener({ eventType, eventKeyAction })));
};

const open = (shown: boolean) => {
  // The playhead stays at 100 whatever is sought, so expected positions count from there.
  const player = { playhead: fakePlayhead(100), duration: 600, seek: vi.fn(), togglePlay: vi.fn(), reveal: vi.fn() };
  const { result, unmount } = renderHook(() => {
    const seekBar = useSeekBarRemote(player);
    useTvRemote({ ...player, shown, showPause: true, seekBar });
    return seekBar;
  });
  return { player, seekBar: () => result.current, unmount };
};

test("a press counts once, however often the television tells of it", () => {
  const { player, unmount } = open(false);
  tell("right", 0, 1);
  tell("playPause", 1);
  tell("focus", -1);
  // Of the two "right" events only the one with action 1 acts: 100 + 10 = 110. The "focus" event
  // doesn't even reveal the controls, hence two reveals for three keys.
  expect(player.seek.mock.calls).toEqual([[110]]);
  expect(player.togglePlay).toHaveBeenCalledOnce();
  expect(player.reveal).toHaveBeenCalledTimes(2);
  unmount();
  expect(listeners.size).toBe(0);
});

test("on the seek bar the arrows move a preview, which select confirms and leaving the bar drops", () => {
  vi.useFakeTimers();
  const { player, seekBar } = open(true);
  // The bar has no focus yet, so this press starts no preview.
  tell("left", 1);
  expect(seekBar().preview.sec()).toBeUndefined();

  act(() => seekBar().barProps.onFocus?.());
  tell("left", 1);
  tell("longLeft", 0);
  act(() => void vi.advanceTimersByTime(500));
  tell("longLeft", 1);
  // The press and the hold of 500 ms together bring the preview from 100 to 60, and nothing has
  // been sought so far.
  expect(seekBar().preview.sec()).toBe(60);
  tell("select", 1);
  expect(player.seek.mock.calls).toEqual([[60]]);

  tell("right", 1);
  act(() => seekBar().barProps.onBlur?.());
  // Lets any timer still waiting run out, to show that a dropped preview doesn't seek late.
  act(() => void vi.runAllTimers());
  expect(player.seek).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
