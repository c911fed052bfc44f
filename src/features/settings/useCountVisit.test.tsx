/*
 * Checks that moving between sections counts as one visit and coming back later as another.
 */
import { cleanup, render } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { count } from "../../navigation/usage/count";
import { useCountVisit } from "./useCountVisit";

vi.mock("../../navigation/usage/count");

const Section = () => {
  useCountVisit();
  return null;
};

test("a phone's sections, each a screen of its own, are one visit until the user leaves", async () => {
  const { rerender } = render(<Section key="menu" />);
  // The new key makes React unmount one section and mount the next.
  rerender(<Section key="playback" />);
  expect(count).toHaveBeenCalledTimes(1);
  cleanup();
  // Lets the timer that ends the visit run.
  await new Promise((resolve) => setTimeout(resolve));
  render(<Section />);
  expect(count).toHaveBeenCalledTimes(2);
});
