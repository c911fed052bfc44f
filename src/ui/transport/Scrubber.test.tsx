/*
 * Drives the seek bar with mouse, pointer, touch and key events, and checks what reaches `onSeek`
 * and `onPreview`. Unless a test asks for another length, `draw` shows second 63 of 200, so each
 * of the 100 pixels on screen is worth 2 seconds. The order of events matters, as the bar holds a
 * drag from one to the next.
 */
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AppearanceProvider } from "../theme/appearance";
import { Scrubber } from "./Scrubber";

// A test's page has no layout: the bar is 100 wide on screen, and 1 as it is laid out.
beforeEach(() => {
  vi.spyOn(Element.prototype, "getBoundingClientRect").mockReturnValue(new DOMRect(0, 0, 100, 24));
  vi.spyOn(HTMLElement.prototype, "offsetWidth", "get").mockReturnValue(1);
});
// Leaves one bar at a time in the page, since `getByRole` throws when it finds several.
afterEach(cleanup);

const draw = (duration = 200) => {
  const onSeek = vi.fn();
  const onPreview = vi.fn();
  render(<Scrubber position={63} duration={duration} onSeek={onSeek} onPreview={onPreview} />, {
    wrapper: AppearanceProvider,
  });
  return { bar: screen.getByRole("slider", { name: "Seek" }), onSeek, onPreview };
};

test("a drag shows each moment that it passes, and seeks only where it ends", () => {
  const { bar, onSeek, onPreview } = draw();
  fireEvent.mouseDown(bar, { clientX: 10, buttons: 1 });
  fireEvent.mouseMove(bar, { clientX: 30, buttons: 1 });
  // Lies past the bar's end and is held to it, which gives 200, the whole length.
  fireEvent.mouseMove(bar, { clientX: 400, buttons: 1 });
  fireEvent.mouseMove(bar, { clientX: 50.2, buttons: 1 });
  // Previews keep their fraction, 50.2 pixels being 100.4 seconds, while the seek below is rounded
  // to 100.
  expect(onPreview.mock.calls.map(([point]) => point.sec)).toEqual([20, 60, 200, 100.4]);
  expect(onSeek).not.toHaveBeenCalled();
  fireEvent.mouseUp(bar, { clientX: 50.2 });
  expect(onSeek.mock.calls).toEqual([[100]]);
  expect(onPreview).toHaveBeenLastCalledWith(null);
});

test("a mouse that passes over it looks, and a finger doesn't", () => {
  const { bar, onSeek, onPreview } = draw();
  fireEvent.pointerMove(bar, { clientX: 25, pointerType: "touch" });
  expect(onPreview).not.toHaveBeenCalled();
  fireEvent.pointerMove(bar, { clientX: 25, pointerType: "mouse" });
  expect(onPreview).toHaveBeenLastCalledWith(expect.objectContaining({ sec: 50 }));
  expect(onSeek).not.toHaveBeenCalled();
});

test("it tells where it stands, and keys move it inside the video", () => {
  const { bar, onSeek } = draw(65);
  expect(bar.getAttribute("aria-valuetext")).toBe("1:03 of 1:05");
  for (const key of ["ArrowRight", "ArrowLeft", "Home"]) fireEvent.keyDown(bar, { key });
  // The position stays 63, as the mock moves nothing, so each key counts from there: 73 is held to
  // 65, then 53, and Home's negative infinity is held to 0.
  expect(onSeek.mock.calls).toEqual([[65], [53], [0]]);
  // `fireEvent` answers false once a handler has prevented the default, so true means that the
  // page keeps this key.
  expect(fireEvent.keyDown(bar, { key: "ArrowUp" })).toBe(true);
});

test("without a length there is nothing to seek", () => {
  const { bar, onSeek } = draw(0);
  fireEvent.mouseDown(bar, { clientX: 50, buttons: 1 });
  fireEvent.mouseUp(bar, { clientX: 50 });
  fireEvent.keyDown(bar, { key: "ArrowRight" });
  expect(onSeek).not.toHaveBeenCalled();
  expect(bar.getAttribute("aria-valuetext")).toBe("1:03");
});

test("a finger that goes on to scroll the page seeks nothing", () => {
  const { bar, onSeek, onPreview } = draw();
  const at = (clientY: number) => ({ changedTouches: [{ identifier: 0, target: bar, clientX: 50, clientY }] });
  fireEvent.touchStart(bar, { ...at(10), touches: at(10).changedTouches });
  fireEvent.pointerCancel(bar, { pointerType: "touch" });
  // Chromium tells of it all the same.
  fireEvent.touchMove(bar, { ...at(60), touches: at(60).changedTouches });
  // The cancel has dropped the dragged point, so the late move is ignored and this end finds
  // nothing to seek.
  fireEvent.touchEnd(bar, { ...at(60), touches: [] });
  expect(onPreview).toHaveBeenLastCalledWith(null);
  expect(onSeek).not.toHaveBeenCalled();
});
