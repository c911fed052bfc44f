/*
 * Drives the hook behind the player's controls without drawing any of them. Time is faked, so a
 * test steps to the very millisecond at which the controls go, and presses and moves are bare
 * events with only the fields filled in that a case needs. The cases cover what hides the
 * controls, what holds them up, and how panels change both.
 */
import { act, renderHook } from "@testing-library/react";
import type { GestureResponderEvent, PointerEvent } from "react-native";
import { beforeEach, expect, test, vi } from "vitest";
import { CONTROLS_HIDE_MS } from "../../../ui/overVideo/useFadingControls";
import { usePlayerChrome } from "./usePlayerChrome";

const togglePlay = vi.fn();

beforeEach(() => {
  togglePlay.mockReset();
  vi.useFakeTimers();
  // Vitest runs a function returned from here after each test, which gives the real clock back.
  return () => void vi.useRealTimers();
});

const open = (input: { playing?: boolean; keepShown?: boolean } = {}) => {
  // Later props replace the earlier ones as a whole: a `rerender` that leaves out `playing` has it
  // true again, unless `open` was told otherwise.
  const { result, rerender } = renderHook((changed: typeof input) =>
    usePlayerChrome({ playing: true, togglePlay, ...input, ...changed }),
  );
  // Within `act`, so that what the timers set has been drawn before the next check.
  const wait = (ms: number) => act(() => void vi.advanceTimersByTime(ms));
  return {
    // A function, because each drawing makes a new result and a kept one would be out of date.
    chrome: () => result.current,
    rerender,
    wait,
    // Only lets the time pass. Whether the controls have gone is for the test to check.
    hide: () => wait(CONTROLS_HIDE_MS),
    press: (pointerType: string) =>
      act(() => result.current.onSurfacePress({ nativeEvent: { pointerType } } as unknown as GestureResponderEvent)),
    move: (clientX: number, pointerType = "mouse") =>
      act(() =>
        result.current.pointerHandlers.onPointerMove?.({
          nativeEvent: { clientX, clientY: 0, pointerType },
        } as PointerEvent),
      ),
  };
};

test("the controls go after a while, and stay for as long as something holds them", () => {
  const { chrome, rerender, wait, hide } = open();
  wait(CONTROLS_HIDE_MS - 1);
  expect(chrome().shown).toBe(true);
  wait(1);
  expect(chrome().shown).toBe(false);
  rerender({ playing: false });
  expect(chrome().shown).toBe(true);
  // This also plays on, so that `keepShown` alone holds the controls from here.
  rerender({ keepShown: true });
  hide();
  expect(chrome().shown).toBe(true);
  rerender({ keepShown: false });
  // The full time starts anew when the hold ends; the time that passed under it doesn't count.
  wait(CONTROLS_HIDE_MS - 1);
  expect(chrome().shown).toBe(true);
  wait(1);
  expect(chrome().shown).toBe(false);
});

test("whoever goes through them by keys has more time, but not on a television", () => {
  const button = document.body.appendChild(document.createElement("button"));
  // Any focused button will do, even one outside the player, as long as it has the focus when the
  // time runs out.
  button.focus();
  const { chrome, hide } = open();
  hide();
  expect(chrome().shown).toBe(true);
  button.blur();
  act(() => chrome().reveal());
  hide();
  expect(chrome().shown).toBe(false);
  // Makes the hook take the page for a television's, where something has the focus all the time
  // and can't count as a reason to stay.
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  button.focus();
  act(() => chrome().reveal());
  hide();
  expect(chrome().shown).toBe(false);
  vi.unstubAllGlobals();
  button.remove();
});

test("a mouse that moves brings them back, one that rests doesn't", () => {
  const { chrome, hide, move } = open();
  // Gives the hook a place to compare with. The same place again, after hiding, isn't a move.
  move(10);
  hide();
  move(10);
  expect(chrome().shown).toBe(false);
  // A finger's move doesn't count, though its place is new.
  move(11, "touch");
  expect(chrome().shown).toBe(false);
  move(12);
  expect(chrome().shown).toBe(true);
});

test("a finger shows and hides the controls, and a mouse plays and pauses", () => {
  const { chrome, press } = open();
  // The controls show at the start, so the first touch hides them.
  press("touch");
  expect(chrome().shown).toBe(false);
  press("touch");
  expect(chrome().shown).toBe(true);
  expect(togglePlay).not.toHaveBeenCalled();
  press("mouse");
  expect(togglePlay).toHaveBeenCalledOnce();
});

test("a press beside an open panel only closes it, and its key stays for a while", () => {
  const { chrome, hide, press } = open();
  act(() => chrome().setPanel("audio"));
  // The usual time passes, but the open panel holds the controls.
  hide();
  expect(chrome()).toMatchObject({ shown: true, panel: "audio" });
  press("mouse");
  expect(chrome()).toMatchObject({ shown: true, panel: "none" });
  // The press was used up by closing the panel, though a mouse would otherwise pause.
  expect(togglePlay).not.toHaveBeenCalled();
});

test("a panel that was opened for a moment goes with the controls", () => {
  const { chrome, hide } = open();
  // Unlike the panel above, this one doesn't hold the controls, and closes when they go.
  act(() => chrome().setPanel("volume", { forMoment: true }));
  hide();
  expect(chrome()).toMatchObject({ shown: false, panel: "none" });
});

test.each([
  [true, "none"],
  [false, "audio"],
])("on a television (%s) a choice leaves the panel at %s", (tv, panel) => {
  vi.stubGlobal("__VELMORIA_TIZEN__", tv);
  const { chrome } = open();
  const onChoose = vi.fn();
  act(() => chrome().setPanel("audio"));
  // `choose` only wraps the handler; the second call is the choice itself, whose arguments must
  // reach the handler on either platform.
  act(() => chrome().choose(onChoose)("eng"));
  expect(onChoose).toHaveBeenCalledWith("eng");
  expect(chrome().panel).toBe(panel);
});
