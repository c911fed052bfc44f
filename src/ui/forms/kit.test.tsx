/*
 * Checks that Lockable holds back changes from different controls and lets them through once
 * unlocked, and that KeyRow gives each control its own line on a television. The mocked `onTV`
 * lets a test choose the platform.
 */
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { Segmented } from "../kit/Segmented";
import { onTV } from "../metrics/platform";
import { AppearanceProvider } from "../theme/appearance";
import { Field } from "./Field";
import { KeyRow } from "./KeyRow";
import { Lockable } from "./Lockable";
import { ToggleRow } from "./ToggleRow";

// Vitest lifts this above the imports, so the controls get the mocked `onTV`, too. The rest of the
// module stays real, and the answer is false until a test changes it.
vi.mock("../metrics/platform", async (original) => ({ ...(await original<object>()), onTV: vi.fn(() => false) }));

afterEach(cleanup);

test("a locked group shows its values, and neither mouse nor keys change them", () => {
  const change = vi.fn();
  const group = (locked: boolean) => (
    <Lockable locked={locked}>
      <ToggleRow label="Autoplay" value onChange={change} />
      <Segmented label="Size" options={[{ value: "m", label: "M" }]} value="m" onChange={change} />
      <Field label="Key" onChangeText={change} />
    </Lockable>
  );
  const { rerender } = render(group(true), { wrapper: AppearanceProvider });
  // Looked up at each call, so it also finds the switch after the group is rendered again.
  const toggle = () => screen.getByRole("switch", { name: "Autoplay" });
  const changeAll = () => {
    // The text field isn't among these; its lock is checked by its `readonly` attribute.
    for (const control of [toggle(), screen.getByRole("radio", { name: "M" })]) {
      fireEvent.click(control);
      fireEvent.keyDown(control, { key: "Enter" });
      fireEvent.keyDown(control, { key: " " });
      // Space is released as well, since a control may act on the release rather than on the
      // press.
      fireEvent.keyUp(control, { key: " " });
    }
  };

  changeAll();
  expect(change).not.toHaveBeenCalled();
  expect(screen.getByText(/^Set by your admin/)).toBeDefined();
  expect(toggle().getAttribute("aria-checked")).toBe("true");
  expect(toggle().getAttribute("aria-disabled")).toBe("true");
  // A remote that skipped them would never get to what stands below.
  expect(toggle().tabIndex).toBe(0);
  expect(screen.getByRole("textbox").hasAttribute("readonly")).toBe(true);

  // Proves that `changeAll` does reach the controls; without this, the silence above could come
  // from events that hit nothing.
  rerender(group(false));
  changeAll();
  expect(change).toHaveBeenCalled();
  expect(screen.queryByText(/^Set by your admin/)).toBeNull();
});

test("on a television each control of a row has a line of its own", () => {
  vi.mocked(onTV).mockReturnValue(true);
  const [present, absent] = [true, false];
  render(
    <KeyRow testID="row">
      <i>one</i>
      {absent && <i>two</i>}
      {present && (
        <>
          <i>three</i>
          <i>four</i>
        </>
      )}
    </KeyRow>,
    { wrapper: AppearanceProvider },
  );
  // The false child leaves no empty line, and the fragment is opened up, so its two children count
  // as two lines.
  expect([...screen.getByTestId("row").children].map((line) => line.textContent)).toEqual(["one", "three", "four"]);
});
