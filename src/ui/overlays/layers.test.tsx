/*
 * Checks how dialogs and menus stack: which one answers Escape, where the focus goes afterwards,
 * when a backdrop begins to work and where a menu is put. Most tests go through `show`, which
 * draws content in a host with a layer outlet and returns a function to draw it again in the same
 * host. Key presses are sent to the window, where the closing listener waits while at least one
 * layer is open.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { type ReactNode, useState } from "react";
import { Dimensions } from "react-native";
import { afterEach, expect, test, vi } from "vitest";
import { AppearanceProvider } from "../theme/appearance";

import { Modal } from "./Modal";
import { openLayer } from "./openLayers";
import { Popover } from "./Popover";
import { Portal, PortalHost, PortalLayer } from "./Portal";

// Unmounting also takes each layer off the module-wide list in `openLayers`. One left there would
// answer Escape in the next test.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const show = (children: ReactNode) => {
  // Both the first drawing and later ones use this same wrapper, so React keeps the host and with
  // it the store of open layers.
  const inApp = (content: ReactNode) => (
    <PortalHost>
      <AppearanceProvider>
        {content}
        <PortalLayer />
      </AppearanceProvider>
    </PortalHost>
  );
  const { rerender } = render(inApp(children));
  return (content: ReactNode) => rerender(inApp(content));
};

const anchor = { left: 0, top: 0, width: 100, height: 40 };
const pressEscape = (repeat = false) => fireEvent.keyDown(window, { key: "Escape", repeat });

/** A menu over a dialog, each with the key that opens it. */
const Layers = ({ closed }: { closed: (name: string) => void }) => {
  const [dialog, setDialog] = useState(false);
  const [menu, setMenu] = useState(false);
  // The menu stands before the dialog in this tree but opens after it, so its place on top comes
  // from the order of opening and not from the order of the markup.
  return (
    <>
      <button type="button" onClick={() => setDialog(true)}>
        Open
      </button>
      {menu && (
        <Popover
          anchor={anchor}
          onClose={() => {
            setMenu(false);
            closed("menu");
          }}
        >
          <button type="button">Entry</button>
        </Popover>
      )}
      {dialog && (
        <Modal
          title="Dialog"
          onClose={() => {
            setDialog(false);
            closed("dialog");
          }}
        >
          <button type="button" onClick={() => setMenu(true)}>
            More
          </button>
        </Modal>
      )}
    </>
  );
};

test("Escape closes one layer at a time, the latest first, and the focus goes back", () => {
  const closed = vi.fn();
  show(<Layers closed={closed} />);
  const opener = screen.getByText("Open");
  opener.focus();
  fireEvent.click(opener);
  expect(screen.getByRole("dialog", { name: "Dialog" }).contains(document.activeElement)).toBe(true);
  const more = screen.getByText("More");
  more.focus();
  fireEvent.click(more);

  pressEscape();
  // A held key sends repeats, which the listener skips. Otherwise the press that closed the menu
  // would go on to close the dialog, by now the top layer.
  pressEscape(true);
  expect(closed.mock.calls).toEqual([["menu"]]);
  expect(document.activeElement).toBe(more);
  pressEscape();
  expect(closed.mock.calls).toEqual([["menu"], ["dialog"]]);
  expect(document.activeElement).toBe(opener);
  // With nothing open there is no listener left, so the count stays at two.
  pressEscape();
  expect(closed).toHaveBeenCalledTimes(2);
});

test("drawing a lower layer again leaves it below", () => {
  const calls: string[] = [];
  // Each round passes new `onClose` functions. The one expected call, `upper 2`, shows both that
  // the order was kept and that the latest function is used, not the one from the round in which
  // the layer opened.
  const both = (round: number) => (
    <>
      <Modal title="Lower" onClose={() => calls.push(`lower ${round}`)} />
      {round > 0 && <Modal title="Upper" onClose={() => calls.push(`upper ${round}`)} />}
    </>
  );
  const again = show(both(0));
  again(both(1));
  again(both(2));
  expect(screen.getAllByRole("dialog").map((dialog) => dialog.getAttribute("aria-label"))).toEqual(["Lower", "Upper"]);
  pressEscape();
  expect(calls).toEqual(["upper 2"]);
});

test("a key that something in the layer has answered closes nothing", () => {
  const close = vi.fn();
  const remove = openLayer(close);
  // It has to be cancelable, or `preventDefault` would do nothing and the listener would take the
  // key for an unanswered one.
  const answered = new KeyboardEvent("keydown", { key: "Escape", cancelable: true });
  answered.preventDefault();
  window.dispatchEvent(answered);
  expect(close).not.toHaveBeenCalled();
  pressEscape();
  expect(close).toHaveBeenCalledTimes(1);
  remove();
  pressEscape();
  expect(close).toHaveBeenCalledTimes(1);
});

test("the press that opened a dialog can't close it", () => {
  // The clock is replaced before the dialog is drawn, so that its delay runs on the fake one: a
  // click after 400 ms is still ignored, one after 401 ms closes.
  vi.useFakeTimers();
  const onClose = vi.fn();
  show(<Modal title="Dialog" onClose={onClose} />);
  const backdrop = screen.getAllByLabelText("Close")[0] as HTMLElement;
  act(() => void vi.advanceTimersByTime(400));
  fireEvent.click(backdrop);
  expect(onClose).not.toHaveBeenCalled();
  act(() => void vi.advanceTimersByTime(1));
  fireEvent.click(backdrop);
  expect(onClose).toHaveBeenCalledTimes(1);
});

test("without a host, layers draw in place", () => {
  // Drawn without `show`, so there is no store in the context and `Portal` returns its children
  // itself.
  const { container } = render(<Portal>here</Portal>);
  expect(container.textContent).toBe("here");
});

test("a menu opens where there is room for all that it holds", () => {
  vi.spyOn(Dimensions, "get").mockReturnValue({ width: 1024, height: 768, scale: 1, fontScale: 1 });
  // As it is drawn below a button in the middle.
  vi.spyOn(HTMLElement.prototype, "offsetHeight", "get").mockReturnValue(250);
  vi.spyOn(HTMLElement.prototype, "clientHeight", "get").mockReturnValue(250);
  // The box is drawn 250 high but holds 420. Only the larger figure tells that the menu doesn't
  // fit below its button.
  const needs = vi.spyOn(HTMLElement.prototype, "scrollHeight", "get").mockReturnValue(420);
  const menu = (entry: string) => (
    <Popover anchor={{ ...anchor, top: 450 }} maxHeight={420} testID="menu" onClose={() => {}}>
      {entry}
    </Popover>
  );
  const again = show(menu("long"));
  // The button ends at 490, which leaves 768 - 8 - 490 - 4 = 266 below, too little for 420. So the
  // menu goes above: 450 - 6 - 420 = 24.
  expect(screen.getByTestId("menu").style.top).toBe("24px");
  needs.mockReturnValue(250);
  again(menu("short"));
  // Now 250 fits into those 266, and the menu moves below the button: 490 + 6 = 496.
  expect(screen.getByTestId("menu").style.top).toBe("496px");
  vi.restoreAllMocks();
});
