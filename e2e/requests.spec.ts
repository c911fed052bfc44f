/*
 * Follows a request for a title that the library lacks, from the search or the calendar to the
 * moment it can be played, and checks the calendar by mouse and by remote. The server's control
 * object plays the outside world: it moves requests along, and makes an answer fail or come late.
 * Pages learn of such moves by asking again, so a test either advances a fake clock or opens the
 * page afterwards. The last group runs a scene in which nothing can be requested.
 */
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
  // Before the sign-in, so that the timers the app sets while loading obey the fake clock too.
  await page.clock.install();
  await signIn();
  await searchFor(page, "last ferry");
  await expect(page.getByText("Nothing on this server for “last ferry”")).toBeVisible();
  await page.getByRole("link", { name: "The Last Ferry, not on this server" }).click();

  const titlePage = page.getByTestId("request-title-screen");
  await expect(titlePage.getByText("FILM · NOT ON THIS SERVER")).toBeVisible();
  // An exact name, since "Request" would otherwise also match "Requested" and longer names.
  await titlePage.getByRole("button", { name: "Request", exact: true }).click();
  await expect(titlePage.getByRole("button", { name: "Requested", exact: true })).toBeDisabled();

  await page.goto("./#/settings/requests");
  const request = page.getByTestId("my-request");
  await expect(request).toContainText("Requested");
  // 37.5 is shown as 37%: the page rounds down, not to the nearest.
  server.control.moveRequest({ title: "The Last Ferry", state: "downloading", progress: 37.5 });
  // Ten seconds pass at once, which makes the page's next look at the server due.
  await page.clock.fastForward(10_000);
  await expect(request).toContainText("Downloading 37%");
  server.control.moveRequest({ title: "The Last Ferry", state: "available" });
  await page.clock.fastForward(10_000);
  await page.getByRole("button", { name: "Play The Last Ferry" }).click();
  await expect(page).toHaveURL(/#\/play\//);
  await expect(page.locator("video")).toBeVisible();
});

test("one season of a show is asked for, and once it is there its page offers the others", async ({
  page,
  server,
  signIn,
}) => {
  await signIn("Ben");
  await searchFor(page, "long tide");
  await page.getByRole("link", { name: "The Long Tide, not on this server" }).click();
  await page.getByRole("button", { name: "Request", exact: true }).click();
  const picker = page.getByRole("dialog", { name: "The Long Tide" });
  // Choosing all and clearing again leaves no season, and an empty choice can't be sent.
  await picker.getByRole("button", { name: "All of them" }).click();
  await picker.getByRole("button", { name: "Clear" }).click();
  await expect(picker.getByTestId("request-seasons-send")).toBeDisabled();
  await picker.getByRole("button", { name: "Season 2", exact: true }).click();
  // Only the next POST fails. The first click therefore shows the alert and leaves the dialog open
  // with Season 2 still chosen; the second click goes through and closes it.
  server.control.fault({ path: "/Velmoria/Requests", method: "POST", status: 500, times: 1 });
  await picker.getByRole("button", { name: "Request Season 2" }).click();
  await expect(picker.getByRole("alert")).toHaveText("That didn't work. Try again in a moment.");
  await picker.getByRole("button", { name: "Request Season 2" }).click();
  await expect(picker).toBeHidden();

  // With Season 2 there, the show has a page in the library, and that page must offer only what is
  // still absent.
  server.control.moveRequest({ title: "The Long Tide", state: "available" });
  await page.goto("./#/settings/requests");
  await expect(page.getByTestId("my-request")).toContainText("SHOW · 2021 · SEASON 2");
  await page.getByRole("link", { name: "The Long Tide" }).click();
  await page.getByRole("button", { name: "Request", exact: true }).click();
  await expect(page.getByTestId("request-season-2")).toHaveCount(0);
  await page.getByRole("button", { name: "Request Season 1" }).click();
  // Episodes of the season just asked for are now listed as missing.
  await expect(page.getByTestId("missing-episodes")).toContainText("S01 · E08");
});

test("the calendar shows what comes out tomorrow, and takes a request for it", async ({ page, signIn }) => {
  await signIn();
  await page.getByTestId("primary-nav").getByRole("link", { name: "Calendar" }).click();
  // Only the start is matched, as the group's name goes on after the word.
  const tomorrow = page.getByRole("group", { name: /^TOMORROW/ });
  await tomorrow.getByRole("link", { name: "Salt and Static" }).click();
  const schedule = page.getByTestId("calendar-schedule");
  await expect(schedule.getByText(/^MOVIE · 1 UPCOMING · NEXT TOMORROW/)).toBeVisible();
  await schedule.getByRole("button", { name: "Request", exact: true }).click();
  await expect(schedule.getByRole("button", { name: "Requested" })).toBeVisible();

  await page.getByTestId("calendar-search").fill("lantern");
  await page.keyboard.press("Enter");
  // The search results take the place of the schedule's former content, and Back returns to the
  // days.
  await expect(schedule.getByText("Four Minutes of Flame")).toBeVisible();
  await schedule.getByRole("button", { name: "Back" }).click();
  await expect(tomorrow).toBeVisible();
});

test.describe("on a television", () => {
  test.use({ build: "tizen", viewport: { width: 1920, height: 1080 } });

  test("a key that asks for a film keeps the focus", async ({ page, server, signIn }) => {
    await signIn();
    await page.goto("./#/calendar");
    await page.getByRole("link", { name: "Salt and Static" }).focus();
    // Longer than an opened page waits for something to focus.
    server.control.fault({ path: "/Velmoria/Requests", method: "POST", delayMs: 3000 });
    // Opens the title's page, where the focus must land on Request without another key.
    await page.keyboard.press("Enter");
    await expect(page.getByRole("button", { name: "Request", exact: true })).toBeFocused();
    await page.keyboard.press("Enter");
    // The answer takes three seconds, and the button changes its name in between. If it were
    // disabled or replaced on the way, the focus would be lost and the remote with it.
    await expect(page.getByRole("button", { name: "Requested" })).toBeFocused();
  });

  test("the remote goes through the calendar's days and months", async ({ page, signIn }) => {
    await signIn();
    // Waits until the home page has placed its own first focus, which could otherwise take it from
    // the link focused next.
    await expect(page.getByRole("button", { name: /^(Play|Resume)/ }).first()).toBeFocused();
    await page.getByTestId("primary-nav").getByRole("link", { name: "Calendar" }).focus();
    await page.keyboard.press("Enter");
    const today = page.getByRole("group", { name: /^TODAY/ }).getByRole("link");
    await expect(today).toBeFocused();
    await page.keyboard.press("ArrowDown");
    await expect(page.getByRole("link", { name: "Salt and Static" })).toBeFocused();

    const later = page.getByRole("button", { name: "Show later · 1 more day" });
    // Three steps down from tomorrow's film lead to the button at the end of the list.
    for (let day = 0; day < 3; day++) await page.keyboard.press("ArrowDown");
    await expect(later).toBeFocused();
    await page.keyboard.press("Enter");
    const added = page.getByRole("link", { name: "Kettle Hill" });
    // The focus moves on to the first thing that was added, so the remote carries on from where it
    // was.
    await expect(added).toBeFocused();

    await page.getByRole("radio", { name: "Month" }).focus();
    await page.keyboard.press("Enter");
    await page.getByRole("button", { name: /^TODAY / }).focus();
    await page.keyboard.press("Enter");
    // Choosing today in the month leads back to its entry in the list.
    await expect(today).toBeFocused();

    await page.getByRole("button", { name: "Next month" }).focus();
    // Read before the key is pressed, to have something the new title must differ from.
    const title = await page.getByTestId("calendar-month-title").textContent();
    await page.keyboard.press("Enter");
    await expect(page.getByTestId("calendar-month-title")).not.toHaveText(title!);
    await page.keyboard.press("ArrowDown");
    // The locator is looked up anew at each use, so the last check also proves that the focus is
    // on a pressed day after Enter.
    const day = page.locator(":focus");
    await expect(day).toHaveAccessibleName(/releases$/);
    await page.keyboard.press("Enter");
    await expect(day).toHaveAttribute("aria-pressed", "true");
  });
});

test.describe("without the companion plugin", () => {
  test.use({ scene: "plain" });

  test("the calendar tells of the library, and nothing can be asked for", async ({ page, signIn }) => {
    await signIn();
    await page.goto("./#/calendar");
    await expect(page.getByRole("link", { name: "Lantern Harbor" }).first()).toBeVisible();
    await searchFor(page, "last ferry");
    // The message leaves out "on this server" here. Waiting for it first matters: the count of 0
    // below would also hold before the search had answered.
    await expect(page.getByText("Nothing for “last ferry”")).toBeVisible();
    await expect(page.getByTestId("search-not-on-server")).toHaveCount(0);
  });
});
