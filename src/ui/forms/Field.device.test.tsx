/*
 * Renders a field as on a native television, sends Enter to its input and expects both the
 * caller's handler and the return of the focus to the frame around it.
 */
import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { afterEach, expect, test, vi } from "vitest";
import { AppearanceProvider } from "../theme/appearance";
import { Field } from "./Field";

// Replaces this one answer and keeps the rest of the module real.
vi.mock("../metrics/platform", async (original) => ({ ...(await original<object>()), nativeTV: () => true }));

afterEach(cleanup);

test("a television's remote goes on from the field whose text was entered", async () => {
  const entered = vi.fn();
  render(
    <AppearanceProvider>
      <Field label="Password" onSubmitEditing={entered} />
    </AppearanceProvider>,
  );
  const input = screen.getByRole("textbox");
  input.focus();
  fireEvent.keyDown(input, { key: "Enter" });
  expect(entered).toHaveBeenCalledTimes(1);
  // Polled, as the focus may come back after the key event is over.
  await expect.poll(() => document.activeElement).toBe(screen.getByRole("button", { name: "Password" }));
});
