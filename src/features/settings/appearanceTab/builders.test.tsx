/*
 * Exercises the two builders and the list of presets under fake timers. The builder tests change a
 * control, move the clock by hand with pass, and look at what reached the save mock, so the pause
 * before a save is checked to the millisecond without any real waiting.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { AppearanceProvider } from "../../../ui/theme/appearance";
import { THEMES as PRESETS, themeVars } from "../../../ui/theme/themes";
import { CustomAccentBuilder } from "./CustomAccentBuilder";
import { CustomThemeBuilder } from "./CustomThemeBuilder";
import { THEME_CHOICES } from "./lookNames";
import { previewGlass } from "./ThemePreview";

beforeEach(() => void vi.useFakeTimers());
// Unmounts while the fake clock is still in place, so that a timer cleared on unmount is cleared
// on the clock that set it.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/**
 * Runs inside act, so that state set by a timer is rendered before the next check.
 */
const pass = (ms: number) => act(() => void vi.advanceTimersByTime(ms));
const slider = (name: string) => screen.getByRole("slider", { name });

test("changes in quick succession are saved once, with what the theme lacked", () => {
  const save = vi.fn();
  render(<CustomThemeBuilder spec={{ bg: "#102030" }} onSave={save} />, { wrapper: AppearanceProvider });
  expect(slider("Art glow").getAttribute("aria-valuetext")).toBe("70%");
  for (const name of ["Blur", "Lines", "Art glow"]) {
    fireEvent.keyDown(slider(name), { key: "ArrowRight" });
    pass(100);
  }
  // Each change starts the wait anew. The last one has already had 100 ms, so 349 more make 449,
  // one short of the 450 that save.
  pass(349);
  expect(save).not.toHaveBeenCalled();
  pass(1);
  const theme = { bg: "#102030", glass: "#10131a", glassK: 1, blurK: 1.05, wallK: 1, line: 0.15, aurora: 0.75 };
  expect(save.mock.calls).toEqual([[theme]]);
});

test("closing the builder saves what had to wait, and nothing else", () => {
  const save = vi.fn();
  const { unmount } = render(<CustomThemeBuilder onSave={save} />, { wrapper: AppearanceProvider });
  fireEvent.click(screen.getByRole("button", { name: "Reset" }));
  unmount();
  // A timer left running would have fired by now, so a count of 1 shows that closing also
  // cancelled it.
  pass(1000);
  expect(save).toHaveBeenCalledTimes(1);
  render(<CustomThemeBuilder onSave={save} />, { wrapper: AppearanceProvider }).unmount();
  expect(save).toHaveBeenCalledTimes(1);
});

test("a colour counts once it is whole, and is lightened where text couldn't stand on it", () => {
  const save = vi.fn();
  render(<CustomAccentBuilder onSave={save} />, { wrapper: AppearanceProvider });
  const field = screen.getByRole<HTMLInputElement>("textbox", { name: "Custom accent hex" });
  const type = (value: string) => {
    fireEvent.change(field, { target: { value } });
    pass(450);
  };
  // The short form stays in the field as typed but isn't taken as a whole colour, so even a full
  // pause saves nothing.
  type("#f00");
  expect(field.value).toBe("#f00");
  expect(save).not.toHaveBeenCalled();
  expect(screen.queryByText(/^Lightened/)).toBeNull();
  // What is saved is the typed colour in lower case; the lightened one is shown in the message.
  type("#FF0000");
  expect(save.mock.calls).toEqual([["#ff0000"]]);
  expect(screen.getByText(/^Lightened to #ff6767 /)).toBeDefined();
});

test("every preset can be chosen, and its preview has its glass", () => {
  // Order counts too: the choices follow the presets' own order, with custom last.
  expect(THEME_CHOICES.map(({ id }) => id)).toEqual([...Object.keys(PRESETS), "custom"]);
  expect(previewGlass(themeVars("glass-keycap"))).toBe("rgba(16,19,26,0.600)");
  expect(previewGlass(themeVars("midnight"))).toBe("rgba(12,13,17,0.950)");
});
