import { cleanup, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { showFocused } from "../spatial/showFocused";
import { ShownWhole } from "./ShownWhole";

afterEach(cleanup);

test.each([
  ["a television shows all that belongs to", true, "whole"],
  ["a browser shows no more than", false, "play"],
])("%s a focused key", (_name, tv, shown) => {
  vi.stubGlobal("__VELMORIA_TIZEN__", tv);
  const scrolled: string[] = [];
  vi.spyOn(Element.prototype, "scrollIntoView").mockImplementation(function (this: Element) {
    scrolled.push(this.id);
  });
  render(
    <ShownWhole nativeID="whole">
      <button type="button" id="play" />
    </ShownWhole>,
  );
  showFocused(screen.getByRole("button"), "up");
  expect(scrolled).toEqual([shown]);
});
