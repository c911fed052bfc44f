import type { Page } from "@playwright/test";
import { expect, test } from "./fixtures";
import { open } from "./playing";

const openCard = async (page: Page) => {
  await open(page, "#/settings/live-tv");
  await expect(page.getByRole("region", { name: "Your TV service" })).toBeVisible();
};

const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();

const enterSignIn = async (page: Page, server: string) => {
  await page.getByLabel("Server address").fill(server);
  await page.getByLabel("User name").fill("harbour");
  await page.getByLabel("Password").fill("lantern");
};

test("a subscription is added, shared by an invite, and left again", async ({ page, signIn, openAnother }) => {
  await signIn("Ben");
  await page.getByRole("link", { name: /^Account/ }).click();
  await page.getByTestId("settings-section-live-tv").click();
  await press(page, "Add");
  await page.getByLabel("Service name (optional)").fill("Ben's TV");
  await enterSignIn(page, "https://tv.example");
  await press(page, "Test");
  await expect(page.getByTestId("member-tv-result")).toContainText("42 channels");
  await press(page, "Save");
  await expect(page.getByTestId("member-tv-summary")).toContainText("Ben's TV");
  await expect(page.getByTestId("member-tv-summary")).toContainText("Working");

  await page.getByLabel("User name").fill(" cleo ");
  await press(page, "Invite");
  await expect(page.getByTestId("member-tv-invite-answer")).toHaveText(
    "If cleo has an account here, they'll see your invite.",
  );
  await expect(page.getByTestId("member-tv-sent-cleo")).toContainText("Invite sent");

  const cleo = await openAnother("Cleo");
  await openCard(cleo);
  await expect(cleo.getByTestId("member-tv-invites")).toContainText("Ben invited you to share Ben's TV");
  await press(cleo, "Accept");
  await expect(cleo.getByTestId("member-tv-joined")).toContainText("Shared by Ben · Ben's TV");

  await page.reload();
  await press(page, "Remove");
  await expect(page.getByTestId("member-tv-remove")).toHaveText("Remove it for you and 1 other?");

  await press(cleo, "Leave");
  await press(cleo, "Leave it?");
  await expect(cleo.getByTestId("member-tv-add")).toBeVisible();
  await page.reload();
  await expect(page.getByTestId("member-tv-summary")).toBeVisible();
  await expect(page.getByText("Cleo")).toHaveCount(0);
});
