/*
 * Runs through the settings pages in a browser against a test server: PIN, devices, release notes,
 * rating keys and licenses, and once with a TV's keys. Tests sign in first, then open a tab by its
 * address. Where the page alone can't prove a result, a second connection or the server's list of
 * requests is asked. `expectOpenToAll` is called on several of the screens along the way.
 */
import type { Page } from "@playwright/test";
import { connect } from "../server/testing/connect";
import { enterPin } from "./enterPin";
import { expectOpenToAll } from "./expectOpenToAll";
import { expect, test } from "./fixtures";

const openTab = async (page: Page, tab: string) => {
  await page.goto(`./#/settings/${tab}`);
  await expect(page.getByTestId("settings-content")).toBeVisible();
};

test("a PIN is set, changed and removed by whoever knows it", async ({ page, signIn }) => {
  // The page's clock is replaced before the app loads, so that the wait after wrong PINs can be
  // skipped below.
  await page.clock.install();
  await signIn();
  await openTab(page, "account");
  await page.getByRole("button", { name: "Set a PIN" }).click();
  const pad = page.getByTestId("pin-pad");
  await expect(pad).toHaveCSS("opacity", "1");
  // Backspace takes away the 9, which leaves 1234 as the first entry.
  for (const key of ["1", "9", "Backspace", "2", "3", "4"]) await page.keyboard.press(key);
  await expect(pad).toContainText("Enter the new PIN again");
  // A mismatch throws away the first entry as well, so 1234 has to be entered twice afterwards.
  await enterPin(page, "1243");
  await expect(pad.getByRole("alert")).toHaveText("The PINs didn't match. Choose one again.");
  await enterPin(page, "1234");
  await enterPin(page, "1234");
  await expect(page.getByText("Your PIN is set.")).toBeVisible();

  await page.getByRole("button", { name: "Remove PIN" }).click();
  // Four wrong tries count down from 4 to 1, and the fifth brings the wait.
  for (const left of ["4 tries", "3 tries", "2 tries", "1 try"]) {
    await enterPin(page, "9999");
    await expect(pad.getByRole("alert")).toContainText(`${left} left`);
  }
  await enterPin(page, "9999");
  await expect(pad.getByRole("alert")).toContainText("Too many wrong tries.");

  // The wait outlasts the pad.
  await page.keyboard.press("Escape");
  // Opening the pad for another purpose must not start the count afresh.
  await page.getByRole("button", { name: "Change PIN" }).click();
  await expect(pad.getByRole("alert")).toContainText("Too many wrong tries.");
  // Thirty seconds end the wait; the right PIN then works at once.
  await page.clock.fastForward(30_000);
  await page.keyboard.press("Escape");
  await page.getByRole("button", { name: "Remove PIN" }).click();
  await enterPin(page, "1234");
  await expect(page.getByRole("button", { name: "Set a PIN" })).toBeVisible();
});

test("another device is let in by its code, and signed out again", async ({ page, server, signIn }) => {
  await signIn();
  // This connection plays the waiting device: it asks for a code and keeps the secret with which
  // it can learn of the approval.
  const other = await connect(server, "Ada", "tv");
  const { Code, Secret } = await other.read("/QuickConnect/Initiate", { method: "POST" });

  await openTab(page, "account");
  const approve = page.getByRole("button", { name: "Approve" });
  await page.getByLabel("Code").fill(Code.slice(0, 5));
  await expect(approve).toBeDisabled();
  // A space in the middle is accepted, as people copy codes in groups; five characters alone were
  // not enough.
  await page.getByLabel("Code").fill(`${Code.slice(0, 3)} ${Code.slice(3)}`);
  await approve.click();
  await expect(page.getByText("Approved. The device is signing in now.")).toBeVisible();
  await expect(approve).toBeDisabled();
  await expectOpenToAll(page);
  expect(await other.read(`/QuickConnect/Connect?secret=${Secret}`)).toMatchObject({ Authenticated: true });

  await page.getByRole("button", { name: "Sign out Desk" }).click();
  // Signing out takes two presses. The pattern below ignores case so that it finds the button
  // under either of its names.
  await page.getByRole("button", { name: "Confirm: sign out Desk" }).click();
  await expect(page.getByRole("button", { name: /sign out Desk/i })).toHaveCount(0);
  // The row's absence shows only what the page believes; the 401 shows that the server has ended
  // the session.
  expect((await other.call("/Users/Me")).status).toBe(401);
});

test("a new release shows its notes once, on whichever device", async ({ page, server, signIn }) => {
  const { call, userId } = await connect(server, "Ada", "desk");
  const document = `/DisplayPreferences/velmoria-release?userId=${userId}&client=velmoria-web`;
  const seen = async () => (await (await call(document)).json()).CustomPrefs["velmoria-seen-version"];
  // The older version is stored before signing in, or there might be no update to announce. It
  // lies with the user on the server, not in the browser.
  await call(document, { body: { CustomPrefs: { "velmoria-seen-version": "0.27.0" } } });

  await signIn();
  const banner = page.getByTestId("whats-new-banner");
  await expect(banner).toContainText("Updated to 0.28.0");
  await expectOpenToAll(page);
  await banner.getByRole("link").click();
  await expect(page.getByRole("region", { name: "Version 0.28.0" })).toBeVisible();
  await expect(banner).toHaveCount(0);
  // Polled, since the page may show the notes before its save has reached the server.
  await expect.poll(seen).toBe("0.28.0");

  const asked = () => server.requests().filter(({ url }) => url.startsWith("/DisplayPreferences/velmoria-release"));
  // Counted before the reload. Waiting for a further request keeps the last check from passing
  // merely because the page hasn't asked yet.
  const before = asked().length;
  await page.goto("./#/home");
  await page.reload();
  await expect.poll(() => asked().length).toBeGreaterThan(before);
  await expect(banner).toHaveCount(0);
});

test("own keys for ratings are saved, never shown, and kept in the field when that fails", async ({
  page,
  server,
  signIn,
}) => {
  await signIn();
  await openTab(page, "ratings");
  const tmdb = page.getByRole("group", { name: "TMDB API key" });
  const field = tmdb.getByRole("textbox");
  await expectOpenToAll(page);
  // Without a `times`, the fault holds until `clearFaults`.
  server.control.fault({ path: "/DisplayPreferences/velmoria-playback", method: "POST", status: 500 });
  await field.fill(" abc ");
  await tmdb.getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("The server had a problem.")).toBeVisible();
  // The spaces are still there too: a failed save leaves the entry exactly as typed.
  await expect(field).toHaveValue(" abc ");

  server.control.clearFaults();
  await tmdb.getByRole("button", { name: "Save" }).click();
  await expect(page.getByText("TMDB key saved.")).toBeVisible();
  await expect(field).toHaveValue("");
  await expect(tmdb).not.toContainText("not set");
  await tmdb.getByRole("button", { name: "Clear key" }).click();
  await expect(tmdb).toContainText("not set");
});

test("the app lists what it contains, with the licenses", async ({ page, signIn }) => {
  await signIn();
  await openTab(page, "about");
  await page.getByRole("link", { name: "Open-source licenses" }).click();
  await expect(page.getByRole("button", { name: "react license" })).toBeVisible();
  await expectOpenToAll(page);
  // The search looks beyond names and ignores case: "APACHE" keeps hls.js and drops react.
  await page.getByRole("textbox", { name: "Search" }).fill("APACHE");
  await expect(page.getByRole("button", { name: "react license" })).toHaveCount(0);
  await page.getByRole("button", { name: "hls.js license" }).click();
  await expect(page.getByRole("dialog")).toContainText("Licensed under the Apache License");
});

test.describe("on a television", () => {
  test.use({ build: "tizen", viewport: { width: 1920, height: 1080 } });

  test("the remote goes through texts without keys", async ({ page, signIn }) => {
    await signIn();
    await openTab(page, "whats-new");
    const last = page.getByRole("region", { name: "Version 0.27.0" });
    // Checked first, as the key presses would prove nothing if the region were in view from the
    // start.
    await expect(last).not.toBeInViewport();
    await page.keyboard.press("ArrowRight");
    for (let presses = 0; presses < 6; presses++) await page.keyboard.press("ArrowDown");
    await expect(last).toBeInViewport();
  });
});
