/*
 * Calls showFocused for a button inside ShownWhole and checks the scroll margin the button has at
 * the moment it is scrolled into view.
 */
import { cleanup, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { showFocused } from "../spatial/showFocused";
import { ShownWhole } from "./ShownWhole";

vi.mock("../metrics/canvasScale", () => ({ canvasScale: () => 2 }));

afterEach(cleanup);

test.each([
  ["a television shows what belongs to a focused key above it", true, "150px"],
  ["a browser shows no more than a focused key", false, ""],
])("%s", (_name, tv, above) => {
  vi.stubGlobal("__VELMORIA_TIZEN__", tv);
  vi.spyOn(document.documentElement, "clientHeight", "get").mockReturnValue(540);
  vi.spyOn(Element.prototype, "getBoundingClientRect").mockImplementation(function (this: Element) {
    // The button stands at 320 and everything else at 20: 300 apart, which at a canvas scale of 2
    // makes the expected 150px.
    return new DOMRect(0, this.id === "play" ? 320 : 20, 100, 50);
  });
  const scroll = vi.spyOn(Element.prototype, "scrollIntoView").mockImplementation(function (this: Element) {
    expect([this.id, (this as HTMLElement).style.scrollMarginTop]).toEqual(["play", above]);
  });
  render(
    <ShownWhole>
      <button type="button" id="play" />
    </ShownWhole>,
  );
  showFocused(screen.getByRole("button"), "up");
  // Without this, the check inside the mock could be skipped unnoticed.
  expect(scroll).toHaveBeenCalledOnce();
});
