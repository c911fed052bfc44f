/*
 * Checks the order in which presses of the device's Back key close things: the open list of a
 * Select first, then the screen around it.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { pressBack } from "../../../device/backHandler";
import { useCloseOnBack } from "../overlays/closing";
import { AppearanceProvider } from "../theme/appearance";
import { Select } from "./Select";

afterEach(cleanup);

/**
 * Shared by the whole module and not reset here, so its count holds for a single test.
 */
const leave = vi.fn();

const Screen = () => {
  useCloseOnBack(leave);
  return <Select label="Quality" value={1} options={[{ value: 1, label: "Best" }]} onChange={() => {}} />;
};

test("the hardware's Back key closes an open list, and only then what lies below", () => {
  render(
    <AppearanceProvider>
      <Screen />
    </AppearanceProvider>,
  );
  fireEvent.click(screen.getByRole("button"));
  expect(screen.getByRole("menuitem")).toBeTruthy();
  act(pressBack);
  expect(screen.queryByRole("menuitem")).toBeNull();
  // Had one press run both handlers, this would fail.
  expect(leave).not.toHaveBeenCalled();
  act(pressBack);
  expect(leave).toHaveBeenCalledTimes(1);
});
