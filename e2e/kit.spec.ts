import AxeBuilder from "@axe-core/playwright";
import { expect, test } from "./fixtures";

test.describe("the component kit", () => {
  test.use({ build: "development" });

  test("has nothing that shuts people out", async ({ page }) => {
    const graveFaults = async () => {
      const { violations } = await new AxeBuilder({ page }).analyze();
      const grave = violations.filter(({ impact }) => impact === "critical" || impact === "serious");
      return grave.map(({ id, nodes }) => `${id}: ${nodes[0]?.html}`);
    };
    await page.goto("./#/kit");
    await expect(page.getByRole("heading", { name: "The kit" })).toBeVisible();
    expect(await graveFaults()).toEqual([]);
    await page.getByRole("button", { name: "Open a dialog" }).click();
    await expect(page.getByRole("dialog")).toBeVisible();
    await expect.poll(graveFaults).toEqual([]);
  });
});
