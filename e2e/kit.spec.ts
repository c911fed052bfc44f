import AxeBuilder from "@axe-core/playwright";
import { expect, test } from "./fixtures";

for (const build of ["development", "device"] as const) {
  test.describe(`the ${build} build`, () => {
    test.use({ build });

    test("the kit has nothing that shuts people out", async ({ page }) => {
      await page.goto("./#/kit");
      await expect(page.getByRole("heading", { name: "The kit" })).toBeVisible();
      const { violations } = await new AxeBuilder({ page }).analyze();
      const grave = violations.filter(({ impact }) => impact === "critical" || impact === "serious");
      expect(grave.map(({ id, nodes }) => `${id}: ${nodes[0]?.html}`)).toEqual([]);
    });
  });
}
