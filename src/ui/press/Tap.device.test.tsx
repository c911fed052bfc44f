/*
 * Drives Tap through a simulated remote, with nativeTV answering true. remoteHoldKey stands for
 * the remote's events, fireEvent for the focus and the clicks. The first two tests compare both
 * counts as a pair, long presses before presses, so that one gesture answered twice is noticed.
 */
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { remoteHoldKey } from "./remoteHold";
import { Tap } from "./Tap";

vi.mock("../metrics/platform", async (original) => ({ ...(await original<object>()), nativeTV: () => true }));

afterEach(cleanup);

const control = (held: boolean) => {
  const onPress = vi.fn();
  const onLongPress = vi.fn();
  render(<Tap role="button" onPress={onPress} onLongPress={held ? onLongPress : undefined} />);
  const element = screen.getByRole("button");
  const counts = () => [onLongPress.mock.calls.length, onPress.mock.calls.length];
  return { element, counts };
};

test("a remote's long select is one long press, and the select that ends it no press", () => {
  const { element, counts } = control(true);
  fireEvent.focus(element);
  remoteHoldKey({ eventType: "longSelect", eventKeyAction: 0 });
  remoteHoldKey({ eventType: "longSelect", eventKeyAction: 1 });
  // The select that ends the hold arrives as a click and is swallowed; the click after it has no
  // hold before it and counts.
  fireEvent.click(element);
  expect(counts()).toEqual([1, 0]);
  fireEvent.click(element);
  expect(counts()).toEqual([1, 1]);
});

test("the remote's menu key works on the focused control alone", () => {
  const { element, counts } = control(true);
  const menu = { eventType: "menu", eventKeyAction: 1 };
  remoteHoldKey(menu);
  expect(counts()).toEqual([0, 0]);
  fireEvent.focus(element);
  remoteHoldKey({ ...menu, eventKeyAction: 0 });
  remoteHoldKey(menu);
  expect(counts()).toEqual([1, 0]);
  // Unmounting sends no blur from here, yet the menu key must stop reaching the control.
  cleanup();
  remoteHoldKey(menu);
  expect(counts()).toEqual([1, 0]);
});

test("a control that its own press has switched off keeps the focus, and takes no more presses", () => {
  const onPress = vi.fn();
  const { rerender } = render(<Tap role="button" onPress={onPress} />);
  const element = screen.getByRole("button");
  // The focus has to come first: whether a disabled control may keep it is decided while it is
  // drawn.
  element.focus();
  rerender(<Tap role="button" onPress={onPress} disabled />);
  fireEvent.click(element);
  expect(onPress).not.toHaveBeenCalled();
  expect(element.getAttribute("aria-disabled")).toBe("true");
  expect(element.tabIndex).toBe(0);
  // The blur is noted in a ref; the next drawing reads it and lets tabIndex fall to -1.
  element.blur();
  rerender(<Tap role="button" onPress={onPress} disabled />);
  expect(element.tabIndex).toBe(-1);
});
