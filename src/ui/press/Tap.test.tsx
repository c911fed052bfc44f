/*
 * Checks how Tap turns pointer, key, click and focus events into presses, long presses and looks.
 * The clock is faked, so a long press runs once hold() has moved it on by the delay, 450 ms by
 * default. letGo() then sends the pointerup and the click that follow in a browser. Where a
 * gesture could be answered twice, the counts of both callbacks are compared as a pair.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Tap } from "./Tap";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/**
 * The position matters, since Tap measures later moves from where the pointer went down.
 */
const hold = (element: Element, ms: number) => {
  fireEvent.pointerDown(element, { button: 0, clientX: 10, clientY: 10 });
  act(() => void vi.advanceTimersByTime(ms));
};

/**
 * A detail of 1 marks a pointer's click. After a long press Tap swallows a click with a detail
 * above 0, while one made by a key has 0 and still counts.
 */
const letGo = (element: Element) => {
  fireEvent.pointerUp(element);
  fireEvent.click(element, { detail: 1 });
};

test.each([
  ["button", "Enter", 1],
  ["button", " ", 1],
  ["link", "Enter", 1],
  ["link", " ", 0], // Space scrolls the page there
  ["button", "a", 0],
] as const)("a %s answers the key '%s' with %i press", (role, key, presses) => {
  const onPress = vi.fn();
  render(<Tap role={role} onPress={onPress} />);
  const control = screen.getByRole(role);
  // On a button, Enter clicks when it goes down and Space when it comes up, so both events are
  // sent. The repeat between them must add nothing.
  fireEvent.keyDown(control, { key });
  fireEvent.keyDown(control, { key, repeat: true });
  fireEvent.keyUp(control, { key });
  expect(onPress).toHaveBeenCalledTimes(presses);
});

test("a long press is no press, and the next one is again", () => {
  const onPress = vi.fn();
  const onLongPress = vi.fn();
  render(<Tap role="button" onPress={onPress} onLongPress={onLongPress} />);
  const control = screen.getByRole("button");
  hold(control, 450);
  letGo(control);
  expect([onLongPress.mock.calls.length, onPress.mock.calls.length]).toEqual([1, 0]);
  // At 10 ms short of the delay, the pointerup clears the timer. The new pointerdown has also
  // forgotten the earlier hold, so this click is a press.
  hold(control, 440);
  letGo(control);
  expect([onLongPress.mock.calls.length, onPress.mock.calls.length]).toEqual([1, 1]);
});

test("on a television, a held OK is a long press, and a short one presses when it is let go", () => {
  // Set before the render, since Tap asks for the platform while it is drawn.
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  const onPress = vi.fn();
  const onLongPress = vi.fn();
  render(<Tap role="link" onPress={onPress} onLongPress={onLongPress} />);
  const control = screen.getByRole("link");
  const holdKey = (ms: number) => {
    fireEvent.keyDown(control, { key: "Enter" });
    act(() => void vi.advanceTimersByTime(ms));
    fireEvent.keyDown(control, { key: "Enter", repeat: true });
    fireEvent.keyUp(control, { key: "Enter" });
  };
  // The hold runs at 450 ms and forgets the key, so the keyup finds nothing to match and doesn't
  // click.
  holdKey(600);
  expect([onLongPress.mock.calls.length, onPress.mock.calls.length]).toEqual([1, 0]);
  // After 100 ms the keyup still matches, clears the timer and clicks. That click has a detail of
  // 0, so the hold before it doesn't swallow it.
  holdKey(100);
  expect([onLongPress.mock.calls.length, onPress.mock.calls.length]).toEqual([1, 1]);
  vi.unstubAllGlobals();
});

test("the finger that ends a long press clicks nothing, also when what it touched has gone", () => {
  const content = (picture: boolean) => (
    <Tap role="button" onLongPress={() => {}}>
      {picture && <img alt="Poster" />}
    </Tap>
  );
  const { rerender } = render(content(true));
  const touched = screen.getByRole("img");
  hold(touched, 450);
  // Once the picture has left the page, its touchend no longer bubbles to the control; a listener
  // on the picture itself still hears it.
  rerender(content(false));
  const lifted = new Event("touchend", { bubbles: true, cancelable: true });
  touched.dispatchEvent(lifted);
  expect(lifted.defaultPrevented).toBe(true);
});

test("a finger that scrolls doesn't hold", () => {
  const onLongPress = vi.fn();
  render(<Tap role="button" onLongPress={onLongPress} />);
  const control = screen.getByRole("button");
  hold(control, 100);
  // 30 px from the start is more than the 10 px allowed, so the timer is cleared and the next 1000
  // ms bring nothing.
  fireEvent.pointerMove(control, { clientX: 10, clientY: 40 });
  act(() => void vi.advanceTimersByTime(1000));
  expect(onLongPress).not.toHaveBeenCalled();
});

test("a touch that a phone reports as a context menu as well opens one menu", () => {
  const onLongPress = vi.fn();
  const onContextMenu = vi.fn();
  render(<Tap role="button" onLongPress={onLongPress} onContextMenu={onContextMenu} />);
  const control = screen.getByRole("button");
  hold(control, 500);
  const report = new MouseEvent("contextmenu", { bubbles: true, cancelable: true });
  // A MouseEvent has no pointerType of its own, and Tap reads it to tell a finger from a right
  // button.
  Object.assign(report, { pointerType: "touch" });
  fireEvent(control, report);
  expect([onLongPress.mock.calls.length, onContextMenu.mock.calls.length]).toEqual([1, 0]);
  expect(report.defaultPrevented).toBe(true);
});

test("a key on a card takes its presses alone, even when disabled", () => {
  const onCard = vi.fn();
  const onKey = vi.fn();
  const card = (disabled: boolean) => (
    <Tap role="link" onPress={onCard} onLongPress={onCard}>
      <Tap role="button" onPress={onKey} disabled={disabled} />
    </Tap>
  );
  const { rerender } = render(card(false));
  const key = screen.getByRole("button");
  // 600 ms is past the delay, but the key has no long press. It takes the pointerdown for itself,
  // so the card around it starts no timer either.
  hold(key, 600);
  letGo(key);
  expect([onKey.mock.calls.length, onCard.mock.calls.length]).toEqual([1, 0]);
  rerender(card(true));
  letGo(key);
  expect([onKey.mock.calls.length, onCard.mock.calls.length]).toEqual([1, 0]);
});

test("its look follows the pointer, and a disabled control shows nothing but the focus that it still has", () => {
  // Tap keeps track of its look when children or style is a function, hence the printed state.
  const content = (disabled: boolean) => (
    <Tap role="button" disabled={disabled}>
      {(state) => JSON.stringify(state)}
    </Tap>
  );
  const { rerender } = render(content(false));
  const control = screen.getByRole("button");
  // React derives onPointerEnter from pointerover, so this is what sets hovered.
  fireEvent.pointerOver(control, { pointerType: "mouse" });
  fireEvent.pointerDown(control, { button: 0 });
  expect(JSON.parse(control.textContent as string)).toEqual({ pressed: true, hovered: true, focused: false });
  rerender(content(true));
  expect(JSON.parse(control.textContent as string)).toEqual({ pressed: false, hovered: false, focused: false });
  expect(control.getAttribute("aria-disabled")).toBe("true");
  rerender(content(false));
  act(() => control.focus());
  // The pointer has neither left nor let go, so pressed and hovered are still set underneath;
  // being disabled hides them and lets focused through.
  rerender(content(true));
  expect(JSON.parse(control.textContent as string)).toEqual({ pressed: false, hovered: false, focused: true });
});

test("a link's own press stays in the app, and one for another tab is the browser's", () => {
  const onPress = vi.fn();
  render(<Tap role="link" href="#/title/1" onPress={onPress} />);
  const link = screen.getByRole("link");
  // An event that nobody prevents lets the browser follow the address.
  expect(fireEvent.click(link, { ctrlKey: true })).toBe(true);
  expect(fireEvent.click(link, { metaKey: true })).toBe(true);
  expect(onPress).not.toHaveBeenCalled();
  // fireEvent answers false for a prevented event: Tap keeps the browser from following the
  // address and calls onPress instead.
  expect(fireEvent.click(link)).toBe(false);
  expect(onPress).toHaveBeenCalledOnce();
});

test("a key on a card doesn't lead to the card's page as well", () => {
  const onPress = vi.fn();
  render(
    <Tap role="link" href="#/title/1">
      <Tap role="button" accessibilityLabel="Play" onPress={onPress} />
      <Tap role="button" accessibilityLabel="Save" disabled />
    </Tap>,
  );
  // The key stops the click before the card hears it, so it must also prevent it, or the browser
  // would follow the link around it. A disabled key does the same.
  expect(fireEvent.click(screen.getByRole("button", { name: "Play" }))).toBe(false);
  expect(onPress).toHaveBeenCalledOnce();
  expect(fireEvent.click(screen.getByRole("button", { name: "Save" }))).toBe(false);
});

test("the mouse reads what an icon stands for, and nobody hears it twice", () => {
  render(<Tap role="button" accessibilityLabel="Mark watched" title="Mark watched" />);
  const control = screen.getByRole("button");
  expect(control.title).toBe("");
  fireEvent.pointerEnter(control, { pointerType: "mouse" });
  expect(control.title).toBe("Mark watched");
  fireEvent.pointerLeave(control, { pointerType: "mouse" });
  expect(control.title).toBe("");
});

// The columns are the label after the first click, whether each click counts, and the total of
// presses after clicks 1, 2 and 3.
test.each([
  ["a stepper", "+", false, [1, 2, 3]],
  ["a button that means the opposite after the first one", "Pause", false, [1, 1, 1]],
  ["a picture with a double click of its own", "Pause", true, [1, 2, 3]],
  ["a row that leaves its place to the next one", "-", false, [1, 1, 2]],
  ["a button that is drawn anew to go further", "-", true, [1, 2, 3]],
])("clicks in a row count for %s", (_, then, eachClick, presses) => {
  const onPress = vi.fn();
  // The label "-" comes with another key, so React mounts a new element that has no click on
  // record; "Pause" stays on the same element.
  const button = (label: string) => (
    <Tap key={label === "-" ? "second" : "first"} role="button" eachClick={eachClick} onPress={onPress}>
      {label}
    </Tap>
  );
  const { rerender } = render(button("+"));
  const click = (detail: number) => {
    fireEvent.click(screen.getByRole("button"), { detail });
    rerender(button(then));
    return onPress.mock.calls.length;
  };
  // With "Pause", clicks 2 and 3 differ from the recorded "+" and are dropped. With "-", click 2
  // finds no record and is dropped, but click 3 counts, which makes 1, 1, 2.
  expect([1, 2, 3].map(click)).toEqual(presses);
  // After a pause, it is a click like any other.
  expect(click(1)).toBe(presses[2]! + 1);
});
