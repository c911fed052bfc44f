/*
 * Covers how a session begins, lasts and ends, seen from the page while `server.control` changes
 * how the server behaves. A test typically sets a fault, an expired token or an outage first, then
 * does what makes the app ask the server, and reads what the user is told. Tests that wait for the
 * app to recover install Playwright's clock before signing in, so that fifteen seconds can pass at
 * once.
 */
import type { Page } from "@playwright/test";
import { expect, fillSignIn, test } from "./fixtures";
import { keptOnDevice } from "./keptOnDevice";
import { open } from "./playing";

const home = (page: Page) => page.getByTestId("home-screen");
const serverStatus = (page: Page) => page.getByTestId("server-status");

test("a wrong password is told, the right one lets in, and a reload keeps the user inside", async ({ page }) => {
  await page.goto("./");
  await expect(serverStatus(page)).toHaveText(/^CONNECTED TO VELMORIA SAMPLE/);
  await page.getByLabel("Username").fill("Ada");
  await page.getByLabel("Password").fill("wrong");
  await page.keyboard.press("Enter");
  await expect(page.getByTestId("sign-in-error")).toHaveText("That username or password didn't work.");
  // The field still has the focus.
  await page.keyboard.press("ControlOrMeta+A");
  // Typing replaces the selected wrong password. Had the focus moved when the error came up, the
  // text would land elsewhere and home would not open.
  await page.keyboard.type("ada");
  await page.keyboard.press("Enter");
  await expect(home(page)).toBeVisible();
  await page.reload();
  await expect(home(page)).toBeVisible();
});

test("an address where no media server answers is told apart from one that is something else", async ({
  page,
  server,
}) => {
  await page.goto("./");
  const address = page.getByLabel("Server");
  // Three ways of reaching nobody: a local port where no server is expected, a name under the
  // reserved `.invalid` domain, and text that is no host name. One message has to serve them all.
  for (const wrong of ["http://127.0.0.1:1", "nowhere.invalid", "not an address"]) {
    await address.fill(wrong);
    await expect(serverStatus(page)).toContainText("COULDN'T REACH A JELLYFIN SERVER AT THAT ADDRESS.");
  }
  // The password is right, but the last wrong address is still in the field, so the error has to
  // speak of the server and not of the password.
  await fillSignIn(page, "Ada", "ada");
  await expect(page.getByTestId("sign-in-error")).toHaveText("Couldn't reach the server. Try again.");

  // Here something does answer, with status 200 but another product name. The fault is set before
  // the address is filled in, because the new address is what makes the page check.
  server.control.fault({ path: "/System/Info/Public", status: 200, body: { Id: "1", ProductName: "Emby Server" } });
  await address.fill(server.url);
  await expect(serverStatus(page)).toHaveText("THAT ADDRESS ISN'T A JELLYFIN SERVER.");

  server.control.clearFaults();
  // The slash and the space at the end must not keep the address from connecting.
  await address.fill(`${server.url}/ `);
  await expect(serverStatus(page)).toHaveText(/^CONNECTED/);
  await fillSignIn(page, "Ada", "ada");
  await expect(home(page)).toBeVisible();
});

test.describe("with a code", () => {
  test.beforeEach(({ page }) => page.goto("./"));

  // Starts Quick Connect and returns the code on show. Waiting for six digits first keeps
  // `textContent` from being read before the code has arrived.
  const showCode = async (page: Page) => {
    await page.getByTestId("quick-connect").click();
    const cells = page.getByTestId("quick-connect-code");
    await expect(cells).toHaveText(/^\d{6}$/);
    return (await cells.textContent()) ?? "";
  };

  test("that is approved on another device the user is in", async ({ page, server }) => {
    const code = await showCode(page);
    // Nothing is pressed after the approval; the page has to find out by itself.
    server.control.approve({ code, user: "Ben" });
    await expect(home(page)).toBeVisible();
  });

  test("that runs out the user starts over", async ({ page, server }) => {
    await showCode(page);
    server.control.fault({ path: "/QuickConnect/Connect", status: 404 });
    await expect(page.getByTestId("quick-connect-error")).toHaveText("That code expired. Try Quick Connect again.");
    // The 404 would meet the second code as well, so it is cleared before that one is asked for.
    server.control.clearFaults();
    server.control.approve({ code: await showCode(page), user: "Ben" });
    await expect(home(page)).toBeVisible();
  });

  test("that the server refuses the user takes the password", async ({ page, server }) => {
    server.control.fault({ path: "/QuickConnect/Initiate", status: 401, body: "Quick connect is disabled" });
    await page.getByTestId("quick-connect").click();
    await expect(page.getByTestId("quick-connect-error")).toHaveText("Quick Connect is off on this server.");
    await fillSignIn(page, "Ben", "ben");
    await expect(home(page)).toBeVisible();
  });
});

test("a revoked token ends the session, says so, and asks only for the password", async ({ page, server, signIn }) => {
  await signIn();
  server.control.expire({ user: "Ada" });
  // The open page still holds the old token, and the reload makes it use that token again.
  await page.reload();
  const notice = page.getByTestId("session-ended-note");
  await expect(notice).toHaveText("Your session ended. Please sign in again.");
  await page.reload();
  await expect(notice).toBeVisible();

  await page.getByRole("button", { name: "Sign in again as Ada" }).click();
  await page.getByLabel("Password").fill("ada");
  await page.getByTestId("sign-in").click();
  await expect(home(page)).toBeVisible();
  await expect(notice).toBeHidden();
});

test("a server that moves takes its people along", async ({ page, server, signIn }) => {
  await signIn();
  await open(page, "#/search");
  await page.getByRole("textbox", { name: "Search" }).fill("Northlight");
  await page.getByRole("link", { name: "Northlight" }).first().click();

  server.control.proxy({ leadTo: server.url.replace("127.0.0.1", "localhost") });
  await open(page, "#/settings/account");
  await page.getByRole("button", { name: "Sign in again" }).click();
  await expect(serverStatus(page)).toHaveText(/^CONNECTED/);
  await page.getByLabel("Password").fill("ada");
  await page.getByTestId("sign-in").click();
  await expect(home(page)).toContainText("Northlight");

  await page.reload();
  await open(page, "#/search");
  // The search made before the move is offered again, so what was kept for the user has come along
  // to the new address.
  await expect(page.getByRole("button", { name: /^northlight$/i })).toBeVisible();
  await expect(page.getByTestId("offline-banner")).toBeHidden();
});

test.describe("on a phone", () => {
  test.use({ build: "device", viewport: { width: 412, height: 915 } });

  test("home fills up once the server answers", async ({ page, server, signIn }) => {
    await page.clock.install();
    await signIn();
    server.control.offline();
    await page.reload();
    await expect(page.getByText("Home didn't load")).toBeVisible();

    server.control.online();
    await page.clock.fastForward(15_000);
    await expect(home(page)).toContainText("Northlight");
  });
});

test("with the server away the app opens, says so, and recovers by itself", async ({ page, server, signIn }) => {
  await page.clock.install();
  await signIn();
  const offline = page.getByTestId("offline-banner");
  // The server may go away only once home's content is on the device, since the reload that
  // follows has nothing else to show it from.
  await expect.poll(() => keptOnDevice(page)).toContain("Northlight");

  server.control.offline();
  await page.reload();
  await expect(offline).toContainText("OFFLINE · YOUR DOWNLOADS STILL PLAY");
  await expect(home(page)).toContainText("Northlight");

  server.control.online();
  await page.clock.fastForward(15_000);
  await expect(offline).toBeHidden();
  // Opening a title shows that the app works again, beyond the banner being gone.
  await page.getByTestId("home-hero").getByRole("button", { name: "Details" }).click();
  await expect(page.getByRole("heading", { level: 1 })).toBeVisible();
});
