/*
 * Checks that a trap naming left and right holds a TV's focus in its line, while a keyboard's may
 * leave it. The keys go through the installed spatial navigation and the trap's own handler
 * together, over made-up places.
 */
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { installSpatialNavigation } from "../spatial/installSpatialNavigation";
import { FocusTrap } from "./FocusTrap";

let remove = () => {};
afterEach(() => {
  remove();
  cleanup();
});

/**
 * The third button lies to the right of the line and also below it, so both arrows can reach it.
 */
const places: Record<string, DOMRect> = {
  play: new DOMRect(0, 0, 100, 50),
  trailer: new DOMRect(110, 0, 100, 50),
  version: new DOMRect(300, 60, 100, 50),
};

const press = (key: string) => fireEvent.keyDown(document.activeElement ?? document.body, { key });

test.each([
  ["keeps the focus of a TV's remote", true, "trailer"],
  ["lets a keyboard's go where the arrow points", false, "version"],
])("a line of keys %s", (_name, tv, landing) => {
  vi.stubGlobal("__VELMORIA_TIZEN__", tv);
  // A test's DOM lays nothing out, so the places are looked up by id; whatever isn't listed gets
  // one large rectangle.
  vi.spyOn(Element.prototype, "getBoundingClientRect").mockImplementation(function (this: Element) {
    return places[this.id] ?? new DOMRect(0, 0, 500, 200);
  });
  remove = installSpatialNavigation(() => {});
  render(
    <>
      <FocusTrap ways={["left", "right"]}>
        <button type="button" id="play" />
        <button type="button" id="trailer" />
      </FocusTrap>
      <button type="button" id="version" />
    </>,
  );
  screen.getAllByRole("button")[0]?.focus();
  press("ArrowRight");
  expect(document.activeElement?.id).toBe("trailer");
  press("ArrowRight");
  expect(document.activeElement?.id).toBe(landing);
  // Down is not among the trap's ways, so it leads out on a TV too.
  press("ArrowDown");
  expect(document.activeElement?.id).toBe("version");
});
