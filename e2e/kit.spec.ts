import AxeBuilder from "@axe-core/playwright";
import { expect, test } from "./fixtures";

test.describe("the component kit", () => {
  test.use({ build: "development" });

  test("has nothing that shuts people out", async ({ page }) => {
    await page.goto("./#/kit");
    await expect(page.getByRole("heading", { name: "The kit" })).toBeVisible();
    const { violations } = await new AxeBuilder({ page }).analyze();
    const grave = violations.filter(({ impact }) => impact === "critical" || impact === "serious");
    expect(grave.map(({ id, nodes }) => `${id}: ${nodes[0]?.html}`)).toEqual([]);
  });
});
