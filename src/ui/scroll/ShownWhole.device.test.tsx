/*
 * Focuses a button inside ShownWhole and expects the page's callback to get the surrounding view,
 * not the button. The testID finds that view because ShownWhole spreads its props onto it.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { Tap } from "../press/Tap";
import { PageScrollProvider } from "./focusScroll";
import { ShownWhole } from "./ShownWhole";

test("a focused control brings what it belongs to into view", () => {
  const bring = vi.fn();
  render(
    <PageScrollProvider value={bring}>
      <ShownWhole testID="whole">
        <Tap role="button" />
      </ShownWhole>
    </PageScrollProvider>,
  );
  fireEvent.focus(screen.getByRole("button"));
  expect(bring).toHaveBeenCalledExactlyOnceWith(screen.getByTestId("whole"));
});
