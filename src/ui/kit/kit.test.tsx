/*
 * Checks the kit's controls and badges through what a user or a screen reader gets from them:
 * roles, names, ARIA states, text and a few inline styles. Each test renders within
 * AppearanceProvider, acts on the elements and reads them again. Several use rerender to change
 * the props of a mounted component, because what it remembers from before is the point of the
 * test.
 */
import { act, cleanup, fireEvent, render as renderBare, screen } from "@testing-library/react";
import type { ReactElement } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { AppearanceProvider } from "../theme/appearance";
import { Avatar } from "./Avatar";
import { ComingChip } from "./ComingChip";
import { Keycap } from "./Keycap";
import { LogoOrName } from "./LogoOrName";
import { ProgressBar } from "./ProgressBar";
import { RankBadge } from "./RankBadge";
import { Segmented } from "./Segmented";
import { Switch } from "./Switch";

afterEach(cleanup);

/**
 * Given as a wrapper, the provider also encloses what rerender draws later.
 */
const render = (element: ReactElement) => renderBare(element, { wrapper: AppearanceProvider });

test("a pressed key sinks onto its wall", () => {
  render(<Keycap label="Play" />);
  const key = screen.getByRole("button", { name: "Play" });
  // 4 pixels is the wall of the md size in keySizes. Pressed, the key moves down by 3 and leaves 1
  // of the wall, so its foot stays where it was: 3 + 1 = 4.
  expect(key.style.boxShadow).toContain("calc(4px * var(--vm-wall-k, 1))");
  fireEvent.pointerDown(key);
  expect(key.style.transform).toContain("translateY(3px)");
  expect(key.style.boxShadow).toContain("calc(1px * var(--vm-wall-k, 1))");
});

test("on a television, a key that shows an icon alone says what it does while it has the focus", () => {
  // Stubbed before the render, so that both keys are drawn with the flag set.
  vi.stubGlobal("__VELMORIA_TIZEN__", true);
  render(
    <>
      <Keycap icon="check" accessibilityLabel="Mark watched" />
      <Keycap icon="play" label="Play" accessibilityLabel="Play Northlight" />
    </>,
  );
  const [watched, play] = screen.getAllByRole("button");
  // Calls the element's own focus, which really moves the focus: focusing the second key later
  // also blurs the first, and that takes its text away.
  act(() => watched?.focus());
  expect(screen.queryByText("Mark watched")).toBeTruthy();
  act(() => play?.focus());
  expect(screen.queryByText("Mark watched")).toBeNull();
  // The second key already shows a label, so its longer accessible name isn't written out.
  expect(screen.queryByText("Play Northlight")).toBeNull();
});

test("a chosen key is lit whatever its variant, and says that it is chosen", () => {
  const { rerender } = render(<Keycap variant="danger" label="Delete" selected={false} />);
  const key = screen.getByRole("button", { name: "Delete" });
  expect(key.getAttribute("aria-pressed")).toBe("false");
  // Read before the key is chosen, to compare the same element's face afterwards.
  const unlit = key.style.backgroundColor;
  rerender(<Keycap variant="danger" label="Delete" selected />);
  expect(key.getAttribute("aria-pressed")).toBe("true");
  expect(key.style.backgroundColor).not.toBe(unlit);
  // A tab tells its choice by aria-selected, where a button uses aria-pressed.
  rerender(<Keycap role="tab" label="Delete" selected />);
  expect(screen.getByRole("tab", { selected: true })).toBeTruthy();
  // Without the selected prop the state is undefined, which differs from false: selectedState then
  // gives no attribute.
  rerender(<Keycap label="Delete" />);
  expect(screen.getByRole("button").hasAttribute("aria-pressed")).toBe(false); // it only acts
});

test("a disabled key does nothing; a disabled switch too, but a remote can still reach it", () => {
  // One spy serves both controls, so a call from either fails the test. Within this test the name
  // hides the act of the testing library.
  const act = vi.fn();
  render(
    <>
      <Keycap label="Play" disabled onPress={act} />
      <Switch label="Autoplay" value disabled onChange={act} />
    </>,
  );
  const [key, toggle] = [screen.getByRole("button"), screen.getByRole("switch")];
  fireEvent.click(key);
  fireEvent.click(toggle);
  expect(act).not.toHaveBeenCalled();
  // The key leaves the Tab order with -1 while the switch stays in it with 0, so aria-disabled has
  // to say that the switch does nothing.
  expect([key.tabIndex, toggle.tabIndex]).toEqual([-1, 0]);
  expect(toggle.getAttribute("aria-disabled")).toBe("true");
});

test("switches and segments answer with the new value", () => {
  const change = vi.fn();
  render(
    <>
      <Switch label="Autoplay" value onChange={change} />
      <Segmented
        label="Size"
        value="s"
        options={[
          { value: "s", label: "Small" },
          { value: "l", label: "Large" },
        ]}
        onChange={change}
      />
    </>,
  );
  // The switch was on, so it answers with false; it reports the value to change to, not the one it
  // has.
  fireEvent.click(screen.getByRole("switch", { checked: true }));
  expect(change).toHaveBeenLastCalledWith(false);
  expect(screen.getByRole("radio", { checked: true }).textContent).toBe("Small");
  fireEvent.click(screen.getByRole("radio", { name: "Large" }));
  expect(change).toHaveBeenLastCalledWith("l");
});

test("an avatar falls back to the letter, and tries a new picture", () => {
  const { container, rerender } = render(<Avatar name="eve" image="broken.png" />);
  const picture = () => container.querySelector("img");
  // The test sends the error itself, so the outcome doesn't depend on a file being loaded.
  fireEvent.error(picture()!);
  expect(container.textContent).toBe("E");
  // A failure counts for the picture that failed, not for the avatar: another address gets its own
  // try.
  rerender(<Avatar name="eve" image="new.png" />);
  expect(picture()).not.toBeNull();
  // The space in front is skipped, and the emoji, two UTF-16 units long, must come out whole.
  rerender(<Avatar name=" 🦊 fox" />);
  expect(container.textContent).toBe("🦊");
});

test("a logo takes the name's place only once it has loaded", () => {
  const titled = (logo?: string) => (
    <LogoOrName logo={logo} name="Signal">
      <b>Signal</b>
    </LogoOrName>
  );
  const { container, rerender } = render(titled("a.png"));
  // Both are looked up anew at each call, since the elements come and go between the steps.
  const [name, logo] = [() => container.querySelector("b"), () => container.querySelector("img")];
  expect(name()).not.toBeNull();
  fireEvent.load(logo()!);
  expect(name()).toBeNull();
  // With the name's own element gone, the picture has to carry the name for screen readers.
  expect(screen.getByRole("img", { name: "Signal" })).toBe(logo());

  // A new address starts over: the name is back until this logo has loaded, although the one
  // before it had.
  rerender(titled("b.png"));
  expect(name()).not.toBeNull();
  fireEvent.error(logo()!);
  expect(logo()).toBeNull();
  expect(name()).not.toBeNull();
});

// The middle of the range shows the rounding, 62.4 to 62, and the others that values beyond 0 and
// 1 are held at the ends.
test.each([
  [0.624, "62"],
  [1.4, "100"],
  [-0.2, "0"],
])("progress of %f is shown as %s percent", (value, percent) => {
  render(<ProgressBar label="Watched" value={value} />);
  expect(screen.getByRole("progressbar").getAttribute("aria-valuenow")).toBe(percent);
});

test("the first three ranks wear medals, and all have a name", () => {
  render(
    <>
      <RankBadge rank={1} />
      <RankBadge rank={4} />
    </>,
  );
  // The accessible name has the same form for both, while the text differs: a medal reads 1ST, a
  // plain badge just the number.
  expect(screen.getByRole("img", { name: "Number 1" }).textContent).toBe("1ST");
  expect(screen.getByRole("img", { name: "Number 4" }).textContent).toBe("4");
});

test("only a title that isn't out yet says when it comes", () => {
  // A year alone isn't enough; the chip stays empty until upcoming is set.
  const { container, rerender } = render(<ComingChip title={{ year: 2031 }} />);
  expect(container.textContent).toBe("");
  rerender(<ComingChip title={{ upcoming: true, year: 2031 }} />);
  expect(container.textContent).toBe("COMING 2031");
});
