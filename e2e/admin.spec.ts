/*
 * Tests the admin panel from both sides: what an administrator sees and does there, and what
 * reaches the other user. Ben usually acts in a page or connection of his own, so that effects are
 * checked where they arrive. Faults set on the server test server are limited to one request, so a
 * second press of the same button shows recovery. Later groups repeat parts of this without the
 * plugin and with a TV's keys.
 */
import type { Page } from "@playwright/test";
import { connect } from "../server/testing/connect";
import { expect, test } from "./fixtures";
import { open, playEpisode } from "./playing";

/**
 * Both conditions must hold for the same element. The patterns begin with the viewer's name,
 * followed by what is playing.
 */
const viewer = (page: Page, name: RegExp) => page.getByRole("group", { name }).and(page.getByTestId("admin-playing"));

test("an administrator sees what somebody watches, writes to them, and ends it", async ({
  page,
  server,
  signIn,
  openAnother,
}) => {
  const ben = await openAnother("Ben");
  // Ben's playback runs before the panel is opened, so its first view already has something to
  // show.
  await playEpisode(ben, server);
  await signIn();
  await page.getByRole("link", { name: /^Account/ }).click();
  await page.getByTestId("open-admin-panel").click();
  await expect(page.getByRole("button", { name: "Watching now" })).toContainText("Ben: Ashgrove · S1E1");
  await page.getByRole("button", { name: "Watching now" }).click();

  const card = viewer(page, /^Ben: Ashgrove/);
  await card.getByRole("button", { name: "Message Ben" }).click();
  // Only the first Send fails. The second goes out without typing again, which shows that the text
  // was kept.
  server.control.fault({ path: "/Sessions/*/Message", status: 503, times: 1 });
  await card.getByRole("textbox", { name: "Message" }).fill("Dinner is ready");
  await card.getByRole("button", { name: "Send" }).click();
  await expect(card.getByRole("status")).toHaveText("The server isn't ready.");
  await card.getByRole("button", { name: "Send" }).click();
  await expect(card.getByRole("status")).toHaveText("Sent.");
  // The heading and the message are separate pieces whose texts are read without a space between
  // them.
  await expect(ben.getByTestId("cast-notice")).toHaveText("Message from your server adminDinner is ready");

  await card.getByRole("button", { name: "Stop Ben" }).click();
  // The first press only turns the button into a question, so the video must still be there.
  await expect(ben.locator("video")).toBeVisible();
  await card.getByRole("button", { name: "Stop playback? Ben" }).click();
  await expect(ben.locator("video")).toHaveCount(0);
  await expect(card).toHaveCount(0);
});

test("a plugin's setting is changed; a bad value and a lost request cost nothing that was entered", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await open(page, "#/admin/settings?section=companion:requests");
  await page.getByLabel("Request service").fill("my server");
  // Entered beside the bad address, this value has to outlast the refusal, the failed request and
  // the reload.
  await page.getByLabel("Never fetch").fill("cam");
  const save = page.getByRole("button", { name: "Save Requests" });
  await save.click();
  await expect(page.getByRole("alert")).toContainText("Enter a whole address");

  // Only the refused field is filled again.
  await page.getByLabel("Request service").fill("http://other.local");
  server.control.fault({ path: "/Velmoria/admin/settings", method: "POST", status: 502, times: 1 });
  await save.click();
  await expect(page.getByRole("alert")).toHaveText("The server can't be reached.");
  await save.click();
  await expect(page.getByText("Saved.")).toBeVisible();
  // After a reload the values can't come from what was typed into the form.
  await page.reload();
  await expect(page.getByLabel("Request service")).toHaveValue("http://other.local");
  await expect(page.getByLabel("Never fetch")).toHaveValue("cam");
});

test("what somebody asks for is decided in a tab that the server's plugin brings", async ({ page, server, signIn }) => {
  const ben = await connect(server, "Ben", "desk");
  const { results } = await ben.read("/Velmoria/Requests/Search?q=last%20ferry&kind=all");
  // Asked for by the id of the first search result, so the search has to find the film before the
  // request can be made.
  await ben.call("/Velmoria/Requests", { body: { kind: "film", tmdbId: results[0].tmdbId } });
  await signIn();
  await open(page, "#/admin");
  await page.getByRole("tab", { name: "Requests · 1" }).click();
  await page.getByRole("button", { name: "Approve: The Last Ferry" }).click();
  await expect(page.getByText("The Last Ferry: Approved.")).toBeVisible();
  // The name has to match exactly, since "Requests" alone would also match "Requests · 1" and hide
  // a count that hadn't gone down.
  await expect(page.getByRole("tab", { name: "Requests", exact: true })).toBeVisible();
  // Read through Ben's connection, to show that the decision reaches the one who asked.
  const { requests } = await ben.read("/Velmoria/Requests/Mine");
  expect(requests[0].state).toBe("approved");
});

test("locks that an administrator applies to all hold for the others", async ({ page, signIn, openAnother }) => {
  await signIn();
  await open(page, "#/settings/admin");
  await page.getByRole("switch", { name: "Lock Banner" }).click();
  await page.getByTestId("admin-apply-all").click();
  await expect(page.getByText("Saved and applied to 3 users.")).toBeVisible();
  // Ben's page opens only after the locks are applied, so this covers a fresh start, not a session
  // already running.
  const ben = await openAnother("Ben");
  await open(ben, "#/settings/appearance");
  await expect(ben.getByText(/^Set by your admin/)).toBeVisible();
});

test("an ordinary user finds nothing of it, nor by its address", async ({ page, server, signIn }) => {
  await signIn("Ben");
  // One address is a tab of the panel itself, the other that of an extension.
  for (const address of ["#/admin/live", "#/admin/ext:upkeep"]) {
    await open(page, address);
    await expect(page.getByText("The admin panel is for server admins.")).toBeVisible();
  }
  await open(page, "#/settings/admin");
  await expect(page.getByTestId("settings-screen")).toBeVisible();
  await expect(page.getByText(/admin panel|Defaults & locks/i)).toHaveCount(0);
  // Hiding the panel isn't enough: the page must not even have asked for its data. The session
  // list is matched only with a query, so that calls to addresses below /Sessions/ don't count.
  expect(server.requests().filter(({ url }) => /admin|Extensions|^\/Sessions\?/i.test(url))).toEqual([]);
});

test.describe("without the plugin", () => {
  test.use({ scene: "plain" });

  test("the server's own word is shown, and who watches", async ({ page, server, signIn }) => {
    // The viewers are set up before signing in, so the panel finds them when it opens.
    server.control.gatherViewers();
    await signIn();
    await open(page, "#/admin");
    await expect(page.getByRole("listitem", { name: "Jellyfin: working, Velmoria Sample · 12.0.0" })).toBeVisible();
    await page.getByRole("tab", { name: "Live" }).click();
    await expect(viewer(page, /^Cleo: Glass City/)).toContainText("video codec not supported");
    // A card can be shown without any buttons, for a viewer whom the panel can't control.
    await expect(viewer(page, /^Cleo: Mistvale/).getByRole("button")).toHaveCount(0);
    await page.getByRole("tab", { name: "Metrics" }).click();
    await expect(page.getByText(/^Metrics need the Velmoria Companion/)).toBeVisible();
  });

  test("whoever watches a channel is among them, and can be stopped", async ({ page, signIn, openAnother }) => {
    const ben = await openAnother("Ben");
    await open(ben, "#/live");
    await ben.getByRole("link", { name: "Watch North News 24" }).click();
    await signIn();
    await open(page, "#/admin/live");
    // A channel's card is headed "Live TV" after the viewer's name, where an episode's has the
    // series.
    const card = viewer(page, /^Ben: Live TV/);
    await card.getByRole("button", { name: "Stop Ben" }).click();
    await card.getByRole("button", { name: "Stop playback? Ben" }).click();
    // Checked in Ben's page as well as on the card, since either could change without the other.
    await expect(ben.getByTestId("live-player")).toHaveCount(0);
    await expect(card).toHaveCount(0);
  });
});

test.describe("on a television", () => {
  test.use({ build: "tizen", viewport: { width: 1920, height: 1080 } });

  test("a remote leads through the tabs, and down to whom to stop", async ({ page, server, signIn }) => {
    server.control.gatherViewers();
    await signIn();
    await open(page, "#/admin");
    await expect(page.getByRole("tab", { name: "Overview" })).toBeFocused();
    await page.keyboard.press("ArrowRight");
    await page.keyboard.press("Enter");
    // Enter selects the tab and leaves the focus on it, from where the arrow down starts.
    await expect(page.getByRole("tab", { name: "Live", selected: true })).toBeFocused();
    // Waits for the card, because an arrow pressed before it appears would have no button to
    // reach.
    await expect(viewer(page, /^Ben/)).toBeVisible();
    await page.keyboard.press("ArrowDown");
    await expect(page.getByRole("button", { name: "Stop Ben" })).toBeFocused();
    await page.keyboard.press("Enter");
    // The second press answers the question that the first one raised, so the focus has to stay on
    // the button in between.
    await page.keyboard.press("Enter");
    await expect(viewer(page, /^Ben/)).toHaveCount(0);
  });
});
