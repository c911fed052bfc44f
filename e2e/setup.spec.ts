import type { Page } from "@playwright/test";
import { expect, test } from "./fixtures";

const section = (page: Page, name: string) => page.getByRole("button", { name: new RegExp(`^${name}: `) });

const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();

/** Makes a library of the folder with this name among the server's media. */
const createLibrary = async (page: Page, folder: string) => {
  for (const name of ["media", folder, "Use this folder", "Create library"]) await press(page, name);
};

test.describe("a server that nobody has set up", () => {
  test.use({ scene: "bare" });

  test("is all green in the end, by the app alone", async ({ page, server, signIn }) => {
    await signIn();
    await expect(page.getByText("Set up your server: 1 of 15 sections ready")).toBeVisible();
    await press(page, "Open setup");
    await expect(page.getByText("Your server: Jellyfin 12.0.0 · 1 of 15 ready")).toBeVisible();

    await section(page, "Companion plugin").click();
    await press(page, "Install Companion");
    await expect(page.getByText("Companion is installed. Restart Jellyfin to finish.")).toBeVisible();
    await press(page, "Restart Jellyfin");
    await expect(section(page, "Companion plugin")).toHaveAccessibleName("Companion plugin: Ready");

    await section(page, "Movies & Shows").click();
    await createLibrary(page, "movies");
    await expect(page.getByText('Created "Movies". Jellyfin is scanning it')).toBeVisible();
    await expect(section(page, "Movies & Shows")).toHaveAccessibleName("Movies & Shows: Ready");
    await section(page, "Music").click();
    await createLibrary(page, "music");
    await expect(section(page, "Music")).toHaveAccessibleName("Music: Ready");
    expect(server.requests().length).toBeGreaterThan(0);
  });
});
