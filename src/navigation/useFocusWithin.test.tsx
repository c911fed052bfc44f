/*
 * Plays focus and blur against fake timers, to show that a short gap between two controls goes
 * unreported and a lasting one is told once.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { FOCUS_LEAVE_MS, useFocusWithin } from "./useFocusWithin";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const Group = ({ onChange }: { onChange: (within: boolean) => void }) => (
  <div {...useFocusWithin(true, onChange)}>
    <button type="button">one</button>
    <button type="button">two</button>
  </div>
);

test("moving from one control of a group to the next doesn't leave it", () => {
  const told = vi.fn();
  render(<Group onChange={told} />);
  const [one, two] = screen.getAllByRole("button") as [HTMLElement, HTMLElement];
  fireEvent.focus(one);
  fireEvent.blur(one);
  // One millisecond before the pending report of false would run, so the second button's focus
  // still cancels it.
  vi.advanceTimersByTime(FOCUS_LEAVE_MS - 1);
  fireEvent.focus(two);
  vi.advanceTimersByTime(FOCUS_LEAVE_MS);
  expect(told.mock.calls).toEqual([[true]]);
  fireEvent.blur(two);
  vi.advanceTimersByTime(FOCUS_LEAVE_MS);
  expect(told.mock.calls).toEqual([[true], [false]]);
});
