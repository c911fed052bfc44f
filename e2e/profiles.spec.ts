/*
 * Checks how several people share one browser: who is open in which tab, what a PIN holds back,
 * and what stays on the device after a profile is removed. The account link in the page tells who
 * is open, so nearly every step ends by waiting for it or for the picker. Tabs of one context
 * share storage, which lets the tests tell what belongs to a single tab from what belongs to the
 * whole browser.
 */
import type { Page } from "@playwright/test";
import { users } from "../server/sessions/users";
import { enterPin } from "./enterPin";
import { expect, fillSignIn, test } from "./fixtures";
import { keptOnDevice } from "./keptOnDevice";

const account = (page: Page, user: string) => page.getByRole("link", { name: `Account: ${user}` });
const picker = (page: Page) => page.getByRole("heading", { name: "Who's watching?" });
/**
 * Matches only the start of the name, so a tile may say more after the user.
 */
const tile = (page: Page, user: string) => page.getByRole("button", { name: new RegExp(`^Open ${user}`) });

/** From the picker. */
const addProfile = async (page: Page, user: string) => {
  await page.getByTestId("add-profile").click();
  // The sample users' passwords are their names in lower case: Ben signs in with ben.
  await fillSignIn(page, user, user.toLowerCase());
  await expect(account(page, user)).toBeVisible();
};

/** Locks the open profile with a PIN. */
const lockProfile = async (page: Page, pin: string) => {
  await page.goto("./#/settings/account");
  await page.getByRole("button", { name: "Set a PIN" }).click();
  await enterPin(page, pin);
  // Without this wait the second round of digits could still land in the first entry.
  await expect(page.getByTestId("pin-pad")).toContainText("Enter the new PIN again");
  await enterPin(page, pin);
  await expect(page.getByText("Your PIN is set.")).toBeVisible();
};

test("two people share a browser; only a new tab asks who is watching", async ({ page, context, signIn }) => {
  await signIn();
  await page.goto("./#/profiles");
  await addProfile(page, "Ben");
  // A reload keeps the tab's choice, while the new tab below has none, and reloading that one
  // doesn't make one either.
  await page.reload();
  await expect(account(page, "Ben")).toBeVisible();

  await account(page, "Ben").click();
  await tile(page, "Ada").click();
  await expect(account(page, "Ada")).toBeVisible();

  const tab = await context.newPage();
  await tab.goto(page.url());
  await expect(picker(tab)).toBeVisible();
  await tab.reload();
  await expect(picker(tab)).toBeVisible();
});

test("a PIN keeps others out, and makes them wait", async ({ page, context, signIn }) => {
  await signIn();
  await lockProfile(page, "0123");
  await page.reload();
  await expect(account(page, "Ada")).toBeVisible();

  const tab = await context.newPage();
  // Installed before the page loads, so that its timers and dates run on the clock that is moved
  // forward later.
  await tab.clock.install();
  await tab.goto(page.url());
  await tile(tab, "Ada").click();
  const message = tab.getByTestId("pin-pad").getByRole("alert");
  // Five tries in all: the first four wrong ones count down from 4 to 1, and the fifth locks the
  // pad.
  for (const left of ["4 tries", "3 tries", "2 tries", "1 try"]) {
    await enterPin(tab, "9999");
    await expect(message).toContainText(`${left} left`);
  }
  await enterPin(tab, "9999");
  await expect(message).toContainText("Too many wrong tries.");

  // The wait has to outlast a reload, or anyone could start over with five new tries.
  await tab.reload();
  await tile(tab, "Ada").click();
  await expect(message).toContainText("Too many wrong tries.");
  await tab.clock.fastForward(30_000);
  await enterPin(tab, "0123");
  await expect(account(tab, "Ada")).toBeVisible();
});

test("whoever hands over the browser has locked their profile, and Back leads nobody through their pages", async ({
  page,
  context,
  signIn,
}) => {
  await signIn();
  await page.goto("./#/profiles");
  await addProfile(page, "Ben");
  await account(page, "Ben").click();
  await tile(page, "Ada").click();
  await expect(account(page, "Ada")).toBeVisible();
  await lockProfile(page, "0123");
  // The wait for the new tab is set up together with the click, so the event can't be missed.
  // Unlike a tab from newPage, this one opens with Ada's profile already chosen.
  const [other] = await Promise.all([
    context.waitForEvent("page"),
    page
      .getByRole("link", { name: "Movies" })
      .first()
      .click({ modifiers: ["Control"] }),
  ]);
  await expect(account(other, "Ada")).toBeVisible();
  // Puts a page of Ada's into the history, for Back to run into after the switch.
  await page.goto("./#/search?q=lantern");
  await expect(page.getByTestId("search-screen")).toBeVisible();

  await account(page, "Ada").click();
  await page.getByRole("button", { name: "Switch profile" }).click();
  await expect(picker(page)).toBeVisible();
  // Switching in one tab must close the locked profile in the other one as well.
  await expect(picker(other)).toBeVisible();
  await page.goBack();
  await expect(picker(page)).toBeVisible();

  await tile(page, "Ben").click();
  await expect(page.getByTestId("home-screen")).toBeVisible();
  await page.goBack();
  await expect(account(page, "Ben")).toBeVisible();
  await expect(page).toHaveURL(/#\/(home)?$/);
  // Going forward and back again must not bring up Ada's pages either.
  await page.goForward();
  await page.goBack();
  await expect(page.getByTestId("home-screen")).toBeVisible();
});

test("a removed profile leaves nothing of its user on the device", async ({ page, server, signIn }) => {
  await signIn("Ben");
  const { id } = users.find(({ name }) => name === "Ben")!;
  await page.getByTestId("home-hero").getByRole("button", { name: "Details" }).click();
  await expect(page.getByRole("heading", { level: 1 })).toBeVisible();
  await page.goto("./#/library/film");
  // Proves that the title and the id were stored at all; otherwise their absence after the removal
  // would mean nothing.
  await expect.poll(() => keptOnDevice(page)).toContain("Northlight");
  const kept = await keptOnDevice(page);
  expect(kept).toContain(id);

  await page.goto("./#/profiles");
  await page.getByTestId("manage-profiles").click();
  await page.getByRole("button", { name: "Remove Ben" }).click();
  await page.getByRole("button", { name: "Confirm: remove Ben" }).click();
  await expect(page.getByTestId("login-screen")).toBeVisible();
  await expect.poll(() => server.requests().some(({ url }) => url === "/Sessions/Logout")).toBe(true);
  await expect.poll(() => keptOnDevice(page)).not.toMatch(new RegExp(`${id}|Ben|Northlight|token`));

  await fillSignIn(page, "Ben", "ben");
  await expect(page.getByTestId("home-screen")).toBeVisible();
});

test.describe("on a phone", () => {
  test.use({ build: "device", viewport: { width: 412, height: 915 } });

  test("two people share the app, and their tokens lie in the credential store alone", async ({
    page,
    server,
    signIn,
  }) => {
    await signIn();
    // Ada's session ends on the server while Ben is added, so her entry must survive and ask for
    // the password again.
    server.control.expire({ user: "Ada" });
    await page.reload();
    await addProfile(page, "Ben");

    await page.reload();
    await page.getByRole("button", { name: "Sign in again as Ada" }).click();
    await page.getByLabel("Password").fill("ada");
    await page.getByTestId("sign-in").click();
    await account(page, "Ada").click();
    await tile(page, "Ben").click();
    await expect(account(page, "Ben")).toBeVisible();

    const tokens = [...(await keptOnDevice(page)).matchAll(/"password":"(\w+)"/g)].map(([, token]) => token!);
    const documents = await page.evaluate(() => JSON.stringify(localStorage));
    // Guards the next line: with no tokens found, the filter would be empty and pass for nothing.
    expect(tokens).toHaveLength(2);
    expect(tokens.filter((token) => documents.includes(token))).toEqual([]);
  });
});
