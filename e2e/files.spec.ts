/*
 * Plays video files from folders, from the device's own storage and from network shares, and
 * follows what happens when access is refused, a drive is pulled out or a password is wrong. The
 * phone and television groups open the files screen in their `beforeEach`, so their tests begin
 * there. Tests of a resume jump ahead, leave the film, open it again and compare the playhead with
 * the place they left. The last group takes the browser build, where the files screen only tells
 * where files play.
 */
import type { Page } from "@playwright/test";
import { expect, test } from "./fixtures";
import { jump, playhead } from "./playing";

test.use({ build: "device" });

/** The device's own dialogs lie outside the app. */
const answer = (page: Page, name: string) =>
  page.getByRole("dialog").getByRole("button", { name, exact: true }).click();

/**
 * Ends inside the folder. The dialog's button grants it, and the last click opens the place that
 * the app then lists under the same name, waiting until it is there.
 */
const pickFolder = async (page: Page, name: string) => {
  await page.getByTestId("add-folder").click();
  await answer(page, name);
  await page.getByTestId("files-place").filter({ hasText: name }).click();
};

/**
 * A playhead past 0.2 shows that time is running, not just that a player has opened. A film that
 * resumes further on passes at once, so a resume has to be compared with the place that was left.
 */
const plays = (page: Page) => expect.poll(() => playhead(page)).toBeGreaterThan(0.2);

/** Takes the stick out of the device, or puts it back. */
const tell = (page: Page, event: "unplug" | "plug") =>
  page.evaluate((name) => dispatchEvent(new Event(`velmoria:${name}`)), event);

/**
 * Fills the fields named in `texts` and leaves the rest as they are, so it serves to correct a
 * form too. Without `exact`, "Share" would also match a longer label that contains it.
 */
const fillShare = async (page: Page, texts: Record<string, string>) => {
  for (const [label, text] of Object.entries(texts)) {
    await page.getByRole("textbox", { name: label, exact: true }).fill(text);
  }
};

test.describe("on a phone", () => {
  test.use({ viewport: { width: 390, height: 844 } });
  test.beforeEach(async ({ page }) => {
    await page.goto("./?device=phone");
    await page.getByTestId("play-files").click();
  });

  test("a film of a folder plays without a server, with the subtitles beside it, and goes on where it was left", async ({
    page,
    server,
  }) => {
    // Cut off before the folder is picked, so that picking, playing and resuming all have to do
    // without the server.
    server.control.offline();
    await pickFolder(page, "Movies");
    // A locator is looked up anew at each use, so this one still finds the film after the reload.
    const film = page.getByRole("button", { name: "The Paper Lighthouse 2019" });
    await film.click();
    await plays(page);
    // Half of 390 is 195, so this lands in the middle of the screen's width.
    await page.mouse.click(195, 200);
    await page.getByRole("button", { name: "Subtitles" }).click();
    await page.getByRole("radio", { name: /English/ }).click();
    // 601 is 10 × 60 + 1, just past the ten minutes that the expected subtitle names.
    await jump(page, 601);
    await expect(page.getByText("It is 10:00, and all is well.")).toBeVisible();
    await page.keyboard.press("Escape");
    await page.keyboard.press("Escape");
    // The mark shows that the place was noted. A reload before that could come too early for it.
    await expect(page.getByTestId("file-progress")).toBeVisible();

    await page.reload();
    await page.getByTestId("play-files").click();
    // No dialog is answered this time: the folder opens straight from the list, so the permission
    // must outlast the reload.
    await page.getByRole("button", { name: "Movies", exact: true }).click();
    await film.click();
    // The film was left at 601 or later. A bound of 600 allows a start slightly before that, while
    // a film begun at 0 could not get there before the poll gives up.
    await expect.poll(() => playhead(page)).toBeGreaterThan(600);
  });

  test("a stick that is pulled out while it plays ends the film, and not its place", async ({ page }) => {
    await pickFolder(page, "Blue stick");
    await page.getByRole("button", { name: "Salt Road" }).click();
    await plays(page);
    await jump(page, 300);
    // The jump has to take effect before the stick is pulled, or there would be no place past 300
    // to come back to.
    await expect.poll(() => playhead(page)).toBeGreaterThan(300);
    await tell(page, "unplug");
    const notice = page.getByRole("alert");
    await expect(notice).toContainText("its drive taken out");
    // Back leads to the folder, which can't be read now, and Escape from there to the list of
    // places, which has to say the same.
    await notice.getByRole("button", { name: "Back" }).click();
    await expect(page.getByRole("heading", { name: "Not available" })).toBeVisible();
    await page.keyboard.press("Escape");
    await expect(page.getByTestId("files-place")).toContainText("Not available");

    await tell(page, "plug");
    await page.getByRole("button", { name: "Blue stick", exact: true }).click();
    await page.getByRole("button", { name: "Salt Road" }).click();
    await expect.poll(() => playhead(page)).toBeGreaterThan(300);
  });

  test("of thousands of videos only those near the view are drawn, and a film leads back to them", async ({ page }) => {
    await pickFolder(page, "Camera");
    const entries = page.getByTestId("files-entry");
    await expect(entries.first()).toContainText("Clip 1");
    // `count` doesn't wait, so the first clip is awaited above. On a list not yet drawn, 0 would
    // pass as fewer than 100.
    expect(await entries.count()).toBeLessThan(100);
    // The last clip isn't drawn until the view is near it, so a click alone could not scroll to
    // it.
    await page.getByRole("main").evaluate((main) => {
      main.scrollTop = main.scrollHeight;
    });
    const last = page.getByRole("button", { name: "Clip 3000" });
    await last.click();
    await plays(page);
    await page.keyboard.press("Escape");
    // The list has to return to where it was scrolled. Back at its top, this clip would not be
    // drawn.
    await expect(last).toBeInViewport();
  });
});

test.describe("on a television", () => {
  // At two device pixels for each CSS pixel, 960 × 540 makes a picture of 1920 × 1080.
  test.use({ viewport: { width: 960, height: 540 }, deviceScaleFactor: 2 });

  const focused = (page: Page) => page.locator(":focus");
  const press = async (page: Page, ...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };

  test.beforeEach(async ({ page }) => {
    await page.goto("./?device=tv");
    await page.getByTestId("play-files").focus();
    await press(page, "Enter");
    await expect(page.getByTestId("files-screen")).toBeVisible();
  });

  test("the device's videos are listed once it may read them, and play by remote", async ({ page }) => {
    await expect(focused(page)).toHaveText("Allow");
    await press(page, "Enter");
    // This refusal brings up the way to the settings, yet "Try again" has to open the dialog once
    // more.
    await answer(page, "Don't ask again");
    await expect(page.getByTestId("video-permission-settings")).toBeVisible();
    await expect(focused(page)).toHaveText("Try again");
    await press(page, "Enter");
    await answer(page, "Allow");

    await expect(focused(page)).toContainText("3,000 videos");
    await press(page, "ArrowDown", "Enter");
    await expect(page.getByTestId("device-folder-screen")).toContainText("INTERNAL STORAGE");
    await expect(focused(page)).toContainText("An evening with the neighbours");
    await press(page, "ArrowDown", "Enter");
    await plays(page);
    await jump(page, 300);
    await expect.poll(() => playhead(page)).toBeGreaterThan(300);
    // One Escape may not be enough to leave the player, so it is pressed until the list shows its
    // progress mark. Each try looks for one second only, and no press follows once the mark is
    // seen, as it could leave the list too.
    await expect(async () => {
      await press(page, "Escape");
      await expect(page.getByTestId("file-progress")).toBeVisible({ timeout: 1000 });
    }).toPass();
    // The focus is back on the film that was left, so a single Enter resumes it.
    await expect(focused(page)).toContainText("The Paper Lighthouse 2019");
    await press(page, "Enter");
    await expect.poll(() => playhead(page)).toBeGreaterThan(300);
  });

  test("a share with a mistyped password is mended, and asks anew for another host", async ({ page }) => {
    const result = page.getByTestId("share-check-result");
    await page.getByTestId("add-share").click();
    await fillShare(page, { Host: "nas.local", Share: "Films", "User name": "ada", Password: "adda" });
    // Saving takes the wrong password without complaint. The problem shows only when the share is
    // opened.
    await page.getByTestId("share-save").click();
    await page.getByTestId("files-share").click();
    await expect(page.getByTestId("share-problem")).toContainText("Wrong user name or password.");
    await expect(focused(page)).toHaveText("Edit");
    await press(page, "Enter");

    // Only the host changes here. The password given for the old host must not do for the new one,
    // so the check asks for it.
    await fillShare(page, { Host: "elsewhere.local" });
    await page.getByTestId("share-check").click();
    await expect(result).toContainText("Type the password again");
    await fillShare(page, { Host: "nas.local", Password: "ada" });
    await page.getByTestId("share-check").click();
    await expect(result).toHaveText("The share opens with these details.");
    await page.getByTestId("share-save").click();

    await page.getByRole("button", { name: "Tidewater" }).click();
    await plays(page);
  });

  test("the focus can be seen after each way back, and once a share is removed", async ({ page }) => {
    await expect(focused(page)).toHaveText("Allow");
    await press(page, "Enter");
    await answer(page, "Allow");
    await expect(focused(page)).toContainText("3,000 videos");
    await page.getByTestId("add-share").focus();
    await press(page, "Enter");
    await fillShare(page, { Host: "nas.local", Share: "Films", "User name": "ada", Password: "ada" });
    await page.getByTestId("share-save").click();
    await expect(focused(page)).toHaveText("Add a share");
    await expect(focused(page)).toBeInViewport();

    await press(page, "ArrowUp", "ArrowRight", "Enter");
    await expect(focused(page)).toHaveText("Edit");
    await press(page, "ArrowDown");
    await expect(focused(page)).toHaveText("Remove");
    await press(page, "Enter");
    await expect(page.getByText("No shares yet.")).toBeVisible();
    // The key that was pressed went away with its share, so the focus has to move to one that
    // still exists.
    await expect(focused(page)).toHaveText("Add a share");

    await press(page, "ArrowUp");
    await expect(focused(page)).toContainText("Films");
    // The stick goes while its folder merely has the focus. Enter still opens the folder, and the
    // page has to explain itself and offer a way back.
    await tell(page, "unplug");
    await press(page, "Enter");
    await expect(page.getByTestId("device-folder-screen")).toContainText("isn't on the device any more");
    await expect(focused(page)).toHaveText("Back");
  });
});

test.describe("in a browser", () => {
  test.use({ build: "browser" });

  test("nothing speaks of files, and a link to them tells where they play", async ({ page, signIn }) => {
    await page.goto("./#/files");
    await expect(page.getByTestId("login-screen")).toBeVisible();
    // `toBeHidden` also passes for a key that isn't in the page at all.
    await expect(page.getByTestId("play-files")).toBeHidden();
    await signIn();
    await page.evaluate(() => {
      location.hash = "#/files/device";
    });
    await expect(page.getByTestId("files-screen")).toContainText("works in the Android app");
    await page.getByRole("button", { name: "Back", exact: true }).click();
    await expect(page.getByTestId("home-screen")).toBeVisible();
  });
});
