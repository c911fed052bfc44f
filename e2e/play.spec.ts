import { expect, test } from "./fixtures";

test("a film plays from its page", async ({ page, signIn }) => {
  await signIn();
  await page
    .getByTestId("home-hero")
    .getByRole("button", { name: /resume|play/i })
    .click();
  const video = page.locator("video");
  await expect.poll(() => video.evaluate((element: HTMLVideoElement) => element.currentTime)).toBeGreaterThan(1);
});
