/*
 * Takes an administrator through the server's setup page: from nothing to all ready, from an older
 * plugin to the current one, and by remote control on a television. The scene decides the state in
 * which the server starts, and `server.control` adds failures, viewers and restarts on the way.
 * Tests press the page's own buttons and read a section's state from its button, whose accessible
 * name is the section followed by its status. Installing or updating the plugin counts only after
 * a restart, so the order of those steps matters.
 */
import type { Page } from "@playwright/test";
import { connect } from "../server/testing/connect";
import { expectOpenToAll } from "./expectOpenToAll";
import { expect, test } from "./fixtures";
import { open } from "./playing";

/**
 * Matches by the start of the name, so the button is found whatever its status: "Books" finds both
 * "Books: Off" and "Books: Ready". The name goes into the pattern unescaped and must hold no
 * special characters.
 */
const section = (page: Page, name: string) => page.getByRole("button", { name: new RegExp(`^${name}: `) });

const expectStatus = (page: Page, name: string, status: string) =>
  expect(section(page, name)).toHaveAccessibleName(`${name}: ${status}`);

/**
 * Without `exact`, a name also matches as part of a longer one in any case, so "movies" would find
 * the section "Movies & Shows" too.
 */
const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();

/** Makes a library of the folder with this name among the server's media. */
const createLibrary = async (page: Page, folder: string) => {
  // The steps follow the folder picker: open `media`, open the folder inside it, take that one,
  // then create.
  for (const name of ["media", folder, "Use this folder", "Create library"]) await press(page, name);
};

test.describe("a server that nobody has set up", () => {
  test.use({ scene: "bare" });

  test("is all green in the end, by the app alone", async ({ page, server, signIn }) => {
    await signIn();
    await expect(page.getByText("Set up your server: 1 of 15 sections ready")).toBeVisible();
    await page.getByRole("link", { name: "Open setup" }).click();
    await expect(page.getByText("Your server: Jellyfin 12.0.0 · 1 of 15 ready")).toBeVisible();

    await section(page, "Companion plugin").click();
    // With `times: 1` only the first press fails; the second goes through without the fault being
    // cleared.
    server.control.fault({ path: "/Repositories", method: "POST", status: 503, times: 1 });
    await press(page, "Install Companion");
    await expect(page.getByRole("alert")).toHaveText("The server isn't ready.");
    await press(page, "Install Companion");
    await expect(page.getByText("Companion is installed. Restart Jellyfin to finish.")).toBeVisible();
    await press(page, "Restart Jellyfin");
    await expectStatus(page, "Companion plugin", "Ready");

    await section(page, "Movies & Shows").click();
    await createLibrary(page, "movies");
    await expect(page.getByText('Created "Movies". Jellyfin is scanning it')).toBeVisible();
    await expectStatus(page, "Movies & Shows", "Ready");
    for (const kind of ["Music", "Books"]) {
      await section(page, kind).click();
      await createLibrary(page, kind.toLowerCase());
      await expectStatus(page, kind, "Ready");
      await expect(page.getByRole("link", { name: kind, exact: true })).toBeVisible();
    }

    await section(page, "Upcoming").click();
    await page.getByLabel("TMDB key").fill("short");
    await press(page, "Save Release dates");
    await expect(page.getByRole("alert")).toHaveText("TMDB doesn't know this key.");
    await page.getByLabel("TMDB key").fill("0123456789");
    // The key is acceptable this time and the connection fails instead. What was typed has to stay
    // in the field, so that pressing save again is enough.
    server.control.fault({ path: "/Velmoria/Setup/upcoming", status: 502, times: 1 });
    await press(page, "Save Release dates");
    await expect(page.getByRole("alert")).toHaveText("The server can't be reached.");
    await expect(page.getByLabel("TMDB key")).toHaveValue("0123456789");
    await press(page, "Save Release dates");
    await expectStatus(page, "Upcoming", "Ready");

    await section(page, "Seek previews").click();
    await press(page, "Turn off: Seek previews");
    await expectStatus(page, "Seek previews", "Off");
    // Turned on again, because the count at the end needs it ready.
    await press(page, "Turn on: Seek previews");
    await expectStatus(page, "Seek previews", "Ready");
    await section(page, "Games").click();
    await page.getByLabel("Address").fill("http://romm.local:8080");
    await press(page, "Save RomM");
    await expectStatus(page, "Controllers", "Ready");
    // The total has grown from 15 to 16 on the way, so it isn't a fixed number.
    await expect(page.getByText("Your server: Jellyfin 12.0.0 · Companion 1.21.0.0 · 16 of 16 ready")).toBeVisible();

    await open(page, "#/");
    // Home has to be drawn before the absence of the setup note means anything.
    await expect(page.getByRole("link", { name: /Northlight/ }).first()).toBeVisible();
    await expect(page.getByText(/^Set up your server/)).toHaveCount(0);
  });

  test("a failed check is made again, and what was put off stays so on other devices", async ({
    page,
    server,
    signIn,
    openAnother,
  }) => {
    // This fault has no `times`, so it lasts until it is cleared and the check can be made again.
    server.control.fault({ path: "/Plugins", status: 500 });
    await signIn();
    await open(page, "#/admin/setup");
    await expect(page.getByRole("alert")).toHaveText("The server had a problem.");
    server.control.clearFaults();
    await press(page, "Check again");
    await section(page, "Books").click();
    await press(page, "Not now");
    await expectStatus(page, "Books", "Off");
    await expectOpenToAll(page);

    const other = await openAnother();
    await open(other, "#/admin/setup");
    // Another session shows the same status, so "Not now" isn't remembered by the first page
    // alone.
    await expectStatus(other, "Books", "Off");
    await section(other, "Books").click();
    await press(other, "Set it up now");
    // Taking up the section again brings back "Needs setup", as no library for books was made
    // meanwhile.
    await expectStatus(other, "Books", "Needs setup");
  });

  test("an ordinary user hears nothing of it", async ({ page, server, signIn }) => {
    await signIn("Ben");
    await open(page, "#/admin/setup");
    await expect(page.getByText("The admin panel is for server admins.")).toBeVisible();
    // Hiding the panel isn't enough: an ordinary user's app must not even ask for the setup data.
    expect(server.requests().filter(({ url }) => /velmoria-setup|Packages|VirtualFolders/.test(url))).toEqual([]);
  });
});

test.describe("a server with an older plugin", () => {
  test.use({ scene: "old-plugin" });

  test("is updated, and a restart goes on while its page is left", async ({ page, server, signIn }) => {
    await page.clock.install();
    await signIn();
    server.control.gatherViewers();
    const { call, read } = await connect(server, "Ada", "recorder");
    const { Items: programmes } = await read("/LiveTv/Programs?isAiring=true");
    // A timer for a programme that is on the air now starts a recording, which gives the warning
    // its "1 recording".
    await call("/LiveTv/Timers", { body: { ProgramId: programmes[0].Id } });
    // An hour's restart outlasts the page's patience, so the test can reach the message for a
    // server that stays away.
    server.control.behave({ restartMs: 3_600_000 });
    await open(page, "#/admin/setup");
    await expectStatus(page, "Requests", "Needs setup");
    await section(page, "Companion plugin").click();
    await press(page, "Update to 1.21.0.0");
    await press(page, "Restart Jellyfin");
    const warning =
      /^2 people are watching\. A restart stops their playback.* 1 recording is running\. A restart ends that/;
    await expect(page.getByText(warning)).toBeVisible();
    await press(page, "Restart anyway");
    await expect(page.getByText("Restarting Jellyfin. This page checks again when it's back.")).toBeVisible();

    await page.getByRole("tab", { name: "Live" }).click();
    await page.getByRole("tab", { name: "Setup" }).click();
    // Leaving the tab and coming back must neither lose the running restart nor let a second one
    // be started.
    await expect(page.getByRole("button", { name: "Restarting…" })).toBeDisabled();
    // Four minutes of the page's clock, a minute at a time. `runFor` fires the timers as they fall
    // due, so the page's repeated checks really happen.
    for (let minute = 0; minute < 4; minute++) await page.clock.runFor(60_000);
    await expect(page.getByText("Jellyfin hasn't come back yet.")).toBeVisible();
    // Ends the long restart, so that Retry finds a server.
    server.control.restart({ ms: 0 });
    await press(page, "Retry");
    await expectStatus(page, "Companion plugin", "Ready");
    await expectStatus(page, "Requests", "Ready");
  });
});

test.describe("on a television", () => {
  test.use({ build: "tizen", viewport: { width: 1920, height: 1080 }, scene: "bare" });

  test("the remote finds a folder for a library, and goes on beside it once that is made", async ({ page, signIn }) => {
    await signIn();
    await expect(page.getByRole("link", { name: "Open setup" })).toBeFocused();
    await page.keyboard.press("Enter");
    // Asks for the name and the focus in one locator, so the check is repeated until the focus has
    // arrived on that button.
    const hasFocus = (name: string | RegExp) =>
      expect(page.getByRole("button", { name, exact: true }).and(page.locator(":focus"))).toBeVisible();
    // Waits for the focus after the key, so the next press can't outrun the page.
    const go = async (key: string, to: string | RegExp) => {
      await page.keyboard.press(key);
      await hasFocus(to);
    };
    await expect(page.getByRole("tab", { name: "Setup" })).toBeFocused();
    await expect(section(page, "Movies & Shows")).toBeVisible();
    await go("ArrowDown", /^Movies & Shows: /);
    await page.keyboard.press("Enter");
    await expect(page.getByRole("button", { name: "media" })).toBeVisible();
    for (const name of ["Movies", "Shows", "config", "media"]) await go("ArrowDown", name);
    // Opening a folder puts the focus on the button that takes it; going deeper needs the arrows
    // again.
    await go("Enter", "Use this folder");
    // The folder's content has to be there before the arrows walk through it.
    await expect(page.getByRole("button", { name: "books", exact: true })).toBeVisible();
    for (const name of ["Up a folder", "books", "movies"]) await go("ArrowDown", name);
    await go("Enter", "Use this folder");
    await go("Enter", "Create library");
    await page.keyboard.press("Enter");
    await expect(page.getByText('Created "Movies".')).toBeVisible();
    // The button that was pressed has done its work, and the focus must not be lost with it.
    await hasFocus("Check again");
  });
});
