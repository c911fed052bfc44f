/*
 * Checks what Select and Field tell assistive technology, how the menu opens and closes, and the
 * order of a text field's handlers. Elements are mostly found by role and name, so a lost label
 * fails a test, too.
 */
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { PortalHost, PortalLayer } from "../overlays/Portal";
import { AppearanceProvider } from "../theme/appearance";
import { Field } from "./Field";
import { Select } from "./Select";

afterEach(cleanup);

const options = [
  { value: "eng", label: "English" },
  { value: "ger", label: "German", detail: "DEFAULT" },
];

/**
 * Renders a Select with the portal host and layer around it, and hands back the mock that hears
 * the choice.
 */
const choose = (value: string, onChange = vi.fn()) => {
  render(
    <PortalHost>
      <AppearanceProvider>
        <Select label="Audio  language" value={value} options={options} onChange={onChange} />
        <PortalLayer />
      </AppearanceProvider>
    </PortalHost>,
  );
  return onChange;
};

test("a choice is named, opens a menu and closes it", () => {
  const onChange = choose("eng");
  const trigger = screen.getByRole("button", { name: "Audio language: English" });
  fireEvent.click(trigger);
  expect(trigger.getAttribute("aria-expanded")).toBe("true");
  // The label's two spaces become one hyphen, since Select replaces each run of white space as a
  // whole.
  expect(screen.getByTestId("select-audio-language")).toBeTruthy();
  expect(screen.getByRole("menuitem", { current: true }).textContent).toBe("English");
  // A pattern, because the option's detail, "DEFAULT", stands in the same row as its label.
  fireEvent.click(screen.getByRole("menuitem", { name: /German/ }));
  expect(onChange).toHaveBeenCalledWith("ger");
  // The menu closes although the value is still "eng": the mock passes nothing back.
  expect(screen.queryByRole("menu")).toBeNull();
});

test("a value that no option has shows as it is", () => {
  choose("xyz");
  fireEvent.click(screen.getByRole("button", { name: "Audio language: xyz" }));
  // Looks for the attribute itself, as OptionKey leaves it out of rows that aren't selected.
  expect(screen.getAllByRole("menuitem").some((option) => option.hasAttribute("aria-current"))).toBe(false);
});

test("a field tells its name and what is wrong with it", () => {
  render(
    <AppearanceProvider>
      <Field label="Server" value="x" error="That isn't an address." />
    </AppearanceProvider>,
  );
  const input = screen.getByRole("textbox", { name: "Server" });
  expect(input.getAttribute("aria-invalid")).toBe("true");
  // The field must point at the alert's own id, or the message would not be tied to it.
  expect(input.getAttribute("aria-describedby")).toBe(screen.getByRole("alert").id);
});

test("the Done key of a television's keyboard submits before others see it", () => {
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  const calls: string[] = [];
  render(
    <AppearanceProvider>
      <Field
        label="Server"
        onSubmitEditing={() => void calls.push("submit")}
        onKeyPress={() => void calls.push("key")}
      />
    </AppearanceProvider>,
  );
  fireEvent.keyDown(screen.getByRole("textbox"), { keyCode: 65376 });
  // Both handlers hear the same press, and the submit has to come first.
  expect(calls).toEqual(["submit", "key"]);
});
