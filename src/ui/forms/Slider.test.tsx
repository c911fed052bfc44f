/*
 * Moves a Slider by touch and checks the last value that `onChange` heard.
 */
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { AppearanceProvider } from "../theme/appearance";
import { Slider } from "./Slider";

afterEach(cleanup);

type Point = [x: number, y: number];

// From (20, 10), the first goes 40 along and 4 across, so it slides to 60 / 100 = 0.6. The second
// goes 1 across, less than the 10 that end a tap, and sets 0.2. The third goes 4 along and 60
// across, so the value is left alone.
test.each<[way: string, to: Point, changes: boolean]>([
  ["along it", [60, 14], true],
  ["nowhere", [20, 11], true],
  ["up the page", [24, 70], false],
])("a finger that goes %s", (_, to, changes) => {
  // A test's page has no layout: the slider is 100 wide on screen, and 1 as it is laid out.
  vi.spyOn(Element.prototype, "getBoundingClientRect").mockReturnValue(new DOMRect(0, 0, 100, 24));
  vi.spyOn(HTMLElement.prototype, "offsetWidth", "get").mockReturnValue(1);
  const onChange = vi.fn();
  render(<Slider label="Glow" value={1} min={0} max={1} onChange={onChange} />, { wrapper: AppearanceProvider });
  const slider = screen.getByRole("slider");
  const at = ([x, y]: Point) => [{ identifier: 0, target: slider, clientX: x, clientY: y, pageX: x, pageY: y }];

  fireEvent.touchStart(slider, { changedTouches: at([20, 10]), touches: at([20, 10]) });
  // A finger that has just landed may still scroll the page, so nothing is told yet.
  expect(onChange).not.toHaveBeenCalled();
  fireEvent.touchMove(slider, { changedTouches: at(to), touches: at(to) });
  fireEvent.touchEnd(slider, { changedTouches: at(to), touches: [] });
  expect(onChange.mock.lastCall).toEqual(changes ? [to[0] / 100] : undefined);
});
