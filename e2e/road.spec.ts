/*
 * Walks the shortest way through the app: sign in, find Northlight in the continue row, open the
 * hero's title page.
 */
import { expect, test } from "./fixtures";

test("from signing in to a title's page", async ({ page, signIn }) => {
  await signIn();
  await expect(page.getByTestId("row-continue")).toContainText("Northlight");
  await page.getByTestId("home-hero").getByRole("button", { name: "Details" }).click();
  await expect(page).toHaveURL(/#\/title\//);
  await expect(page.getByRole("heading", { level: 1 })).toBeVisible();
});
