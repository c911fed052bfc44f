import type { Page } from "@playwright/test";
import { expect, test } from "./fixtures";

const searchFor = async (page: Page, text: string) => {
  await page.goto("./#/search");
  await page.getByTestId("search-input").fill(text);
};

test("a film that the server lacks is asked for, followed until it is there, and played", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await searchFor(page, "last ferry");
  await expect(page.getByText("Nothing on this server for “last ferry”")).toBeVisible();
  await page.getByRole("link", { name: "The Last Ferry, not on this server" }).click();

  const titlePage = page.getByTestId("request-title-screen");
  await expect(titlePage.getByText("FILM · NOT ON THIS SERVER")).toBeVisible();
  await titlePage.getByRole("button", { name: "Request", exact: true }).click();
  await expect(titlePage.getByRole("button", { name: "Requested", exact: true })).toBeDisabled();

  await page.goto("./#/settings/requests");
  const request = page.getByTestId("my-request");
  await expect(request).toContainText("Requested");
  server.control.moveRequest({ title: "The Last Ferry", state: "downloading", progress: 37.5 });
  await expect(request).toContainText("Downloading 37%", { timeout: 15_000 });
  server.control.moveRequest({ title: "The Last Ferry", state: "available" });
  await page.getByRole("button", { name: "Play The Last Ferry" }).click({ timeout: 15_000 });
  await expect(page).toHaveURL(/#\/play\//);
  await expect(page.locator("video")).toBeVisible();
});
