/*
 * Draws the whole page as a television with its side bar chosen in the settings, and follows one
 * key through focus and blur. Whether the bar is open is read from its labels, which are drawn
 * only then.
 */
import { act, fireEvent, screen, within } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { defaultSettings } from "../../source/defaultSettings";
import { Page } from "../Page";
import { drawInApp } from "../testing/drawInApp";

afterEach(() => void vi.useRealTimers());

test("a television's side bar opens while the focus is in it", async () => {
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  const source = { getSettings: async () => ({ ...defaultSettings, tvNav: "side" as const }) };
  await drawInApp(<Page />, { width: 960, at: "#/movies", source });
  const bar = within(screen.getByTestId("side-bar"));
  // A function, so that each check looks at the bar as it is by then.
  const label = () => bar.queryByText("Shows");
  expect(screen.queryByTestId("top-bar")).toBeNull();
  expect(bar.getByRole("link", { current: true }).getAttribute("aria-label")).toBe("Movies");
  expect(label()).toBeNull();

  vi.useFakeTimers();
  const key = bar.getByRole("link", { name: "Movies" });
  fireEvent.focus(key);
  expect(label()).not.toBeNull();
  fireEvent.blur(key);
  // The bar may close only after a delay, so the timers left by the blur are run first, inside
  // `act` so that the redraw is done too.
  act(() => void vi.runAllTimers());
  expect(label()).toBeNull();
});
