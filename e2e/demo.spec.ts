import { expect, test } from "./demoPage";
import { jump, open, playhead } from "./playing";

test("whoever presses Enter is in, and a film plays and keeps its place", async ({ page, enter }) => {
  await enter();
  await expect(page.getByTestId("row-continue")).toContainText("Northlight");
  await open(page, "#/title/brightwater");
  await page.getByRole("button", { name: "Play movie" }).click();
  await expect.poll(() => playhead(page)).toBeGreaterThan(0.2);
  await jump(page, 300);
  await expect.poll(() => playhead(page)).toBeGreaterThan(300);
  await page.goBack();
  await expect(page.getByRole("button", { name: "Resume" })).toBeVisible();
});
