/*
 * Runs the same check on the kit's page twice, before and after a dialog opens, since what the
 * dialog adds isn't there the first time.
 */
import { expectOpenToAll } from "./expectOpenToAll";
import { expect, test } from "./fixtures";

test.describe("the component kit", () => {
  test.use({ build: "development" });

  test("has nothing that shuts people out", async ({ page }) => {
    await page.goto("./#/kit");
    await expect(page.getByRole("heading", { name: "The kit" })).toBeVisible();
    await expectOpenToAll(page);
    await page.getByRole("button", { name: "Open a dialog" }).click();
    await expect(page.getByRole("dialog")).toBeVisible();
    await expectOpenToAll(page);
  });
});
