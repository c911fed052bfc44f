/*
 * Types a PIN by clicking the pad's button for each character in turn.
 */
import type { Page } from "@playwright/test";

export const enterPin = async (page: Page, pin: string) => {
  const pad = page.getByTestId("pin-pad");
  for (const digit of pin) await pad.getByRole("button", { name: digit, exact: true }).click();
};
