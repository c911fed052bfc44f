/*
 * Renders parts of the kit and reads their inline styles: the growth and frame of a focused
 * television key, the offset of a switch's knob, and the height of a picture that was given none.
 * Elements are unmounted after each test, so that the next one finds only its own.
 */
import { cleanup, fireEvent, render as renderBare, screen } from "@testing-library/react";
import type { ReactElement } from "react";
import { Platform } from "react-native";
import { afterEach, expect, test, vi } from "vitest";
import { Art } from "../art/Art";
import { AppearanceProvider } from "../theme/appearance";
import { Keycap } from "./Keycap";
import { Switch } from "./Switch";

afterEach(cleanup);

const render = (element: ReactElement) => renderBare(element, { wrapper: AppearanceProvider });

test("a focused key of a television grows, and is framed in white, whatever its face", () => {
  vi.spyOn(Platform, "isTV", "get").mockReturnValue(true);
  render(
    <>
      <Keycap label="Trailer" icon="trailer" />
      <Keycap label="Play" icon="play" variant="primary" />
    </>,
  );
  const [plain, lit] = screen.getAllByRole("button");
  for (const key of [plain!, lit!]) {
    fireEvent.focus(key);
    expect(key.style.transform).toContain("scale(1.06)");
    // The frame's colour may be set for one side or for all, so the side is read first.
    expect(key.style.borderTopColor || key.style.borderColor).toContain("255, 255, 255");
  }
  expect(plain?.style.boxShadow).toBe("");
});

test("a focused switch keeps its knob in place inside the focus border", () => {
  render(<Switch label="Autoplay" value={false} onChange={() => {}} />);
  const knob = () => screen.getByRole("switch").firstElementChild as HTMLElement;
  // The offset shrinks from 4 to 2 pixels on focus, which makes up for the border pushing the knob
  // inwards.
  expect(knob().style.transform).toContain("translateX(4px)");
  fireEvent.focus(screen.getByRole("switch"));
  expect(knob().style.transform).toContain("translateX(2px)");
});

test("a picture of unknown height is drawn 120 high", () => {
  // Only the width is given, and the expected height doesn't follow from it.
  render(<Art uri="https://tv.example/art.png" testID="art" width={80} />);
  expect(screen.getByTestId("art").style.height).toBe("120px");
});
