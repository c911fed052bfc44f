/*
 * Checks how the user's settings reach the screen as a theme and an accent, and what happens when
 * saving them fails. Each test draws a small probe inside the app and replaces just the source
 * methods it needs. The probes read the accent through the theme hook, so they show what any
 * component below the provider would get.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { Settings } from "../source/contract/settings";
import { defaultSettings } from "../source/defaultSettings";
import { useSaveSettings } from "../source/hooks/useSaveSettings";
import { deferred } from "../source/testing/deferred";
import { useTheme } from "../ui/theme/appearance";
import { applyTheme } from "../ui/theme/applyTheme";
import { drawInApp } from "./testing/drawInApp";

const Accent = () => useTheme().accent.name;

test("the look of last time stays until the user's choice is known", async () => {
  applyTheme("midnight");
  const choice = deferred<Settings>();
  const { container } = await drawInApp(<Accent />, { source: { getSettings: () => choice.promise } });
  // The theme is read from the document's root element and the accent from the probe, since the
  // two take separate ways: an effect and a context.
  const shown = () => [document.documentElement.dataset.theme, container.textContent];
  // No settings have arrived, so no accent name matches and the first of the accents is used.
  expect(shown()).toEqual(["midnight", "cyan"]);
  await act(async () => choice.resolve({ ...defaultSettings, theme: "deep-sea", accent: "pink" }));
  expect(shown()).toEqual(["deep-sea", "pink"]);
});

const drawn = vi.fn();
const Worn = () => {
  drawn(useTheme().accent.name);
  return null;
};

test("a setting that changes no colour redraws nothing that only wears them", async () => {
  // The source reads this variable on every call, so a value assigned before `emit` is what the
  // next load returns.
  let settings = defaultSettings;
  const { emit } = await drawInApp(<Worn />, { source: { getSettings: async () => settings } });
  // Forgets the calls of the first drawing, so that only those caused by a change count.
  drawn.mockClear();
  settings = { ...settings, autoplayNext: false };
  await emit();
  expect(drawn).not.toHaveBeenCalled();
  settings = { ...settings, accent: "pink" };
  await emit();
  expect(drawn).toHaveBeenCalledExactlyOnceWith("pink");
});

const Save = () => {
  const saveSettings = useSaveSettings();
  return <button type="button" onClick={() => saveSettings({ accent: "pink" })} />;
};

test("whoever changes a setting hears when it couldn't be saved", async () => {
  const told = vi.fn();
  vi.stubGlobal("alert", told);
  const saveSettings = () => Promise.reject(new Error("The server didn't take it."));
  await drawInApp(<Save />, { source: { saveSettings } });
  // Waiting inside `act` lets the rejected save run its course before the alert is checked.
  await act(async () => void fireEvent.click(screen.getByRole("button")));
  expect(told).toHaveBeenCalledExactlyOnceWith("Your settings couldn't be saved. The server didn't take it.");
});
