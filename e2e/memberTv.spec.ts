/*
 * Follows a member's own TV service as it is saved, shared, refused and removed, seen by its
 * owner, by an invited member and by an administrator. What one person does is checked on the page
 * of another: either two pages are open side by side, or connect sends the requests of somebody
 * who needs no page. Pages aren't expected to learn of each other's changes by themselves, so a
 * test opens or reloads one before it looks there.
 */
import type { Page } from "@playwright/test";
import { connect } from "../server/testing/connect";
import { expect, test } from "./fixtures";
import { open } from "./playing";

const openCard = async (page: Page) => {
  await open(page, "#/settings/live-tv");
  await expect(page.getByRole("region", { name: "Your TV service" })).toBeVisible();
};

const openGuide = async (page: Page) => {
  await open(page, "#/live");
  // Some channel has to be listed first, or a later check that the subscribed one is absent would
  // pass on an empty guide.
  await expect(page.getByRole("link", { name: /^Watch / }).first()).toBeVisible();
};

const subscribedChannel = (page: Page) => page.getByRole("link", { name: "Watch Quayside Films" });

/**
 * Without the exact name, "Remove" would also match "Remove Ben", and "Leave" would match "Leave
 * it?".
 */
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

  // Spaces and small letters are there on purpose: the answer shows the name without the spaces,
  // and the invite still reaches Cleo.
  await page.getByLabel("User name").fill(" cleo ");
  await press(page, "Invite");
  // The answer leaves open whether such an account exists, so nobody can find out names by
  // inviting them.
  await expect(page.getByTestId("member-tv-invite-answer")).toHaveText(
    "If cleo has an account here, they'll see your invite.",
  );
  await expect(page.getByTestId("member-tv-sent-cleo")).toContainText("Invite sent");

  const cleo = await openAnother("Cleo");
  await openGuide(cleo);
  await expect(subscribedChannel(cleo)).toHaveCount(0);
  await openCard(cleo);
  await expect(cleo.getByTestId("member-tv-invites")).toContainText("Ben invited you to share Ben's TV");
  await press(cleo, "Accept");
  await expect(cleo.getByTestId("member-tv-joined")).toContainText("Shared by Ben · Ben's TV");

  await openGuide(cleo);
  await expect(subscribedChannel(cleo)).toBeVisible();

  await page.reload();
  // This press just brings up the question, which is never confirmed. The service is therefore
  // still there after the last reload.
  await press(page, "Remove");
  await expect(page.getByTestId("member-tv-remove")).toHaveText("Remove it for you and 1 other?");

  await openCard(cleo);
  await press(cleo, "Leave");
  await press(cleo, "Leave it?");
  await expect(cleo.getByTestId("member-tv-add")).toBeVisible();
  await openGuide(cleo);
  await expect(subscribedChannel(cleo)).toHaveCount(0);
  await page.reload();
  // The summary is awaited before Cleo's absence is checked, as a page that is still loading
  // wouldn't show her either.
  await expect(page.getByTestId("member-tv-summary")).toBeVisible();
  await expect(page.getByText("Cleo")).toHaveCount(0);
});

test("who doesn't want to be asked isn't, until they let the owner in again", async ({ page, server, signIn }) => {
  const ben = await connect(server, "Ben", "desk");
  // It's saved without a name, so the invite at the end speaks of "My TV".
  const subscription = { kind: "playlist", playlistUrl: "https://tv.example/list" };
  const invite = () => ben.call("/Velmoria/MemberTv/Sharing/Invites", { body: { userName: "Cleo" } });
  await ben.call("/Velmoria/MemberTv/Source", { method: "PUT", body: subscription });
  await invite();
  await signIn("Cleo");
  await openCard(page);
  await press(page, "Don't show invites from Ben again");
  await expect(page.getByTestId("member-tv-blocked")).toBeVisible();
  // The second invite is sent while Ben is shut out, and it must not show even after a reload.
  await invite();
  await page.reload();
  await expect(page.getByTestId("member-tv-blocked")).toBeVisible();
  await expect(page.getByTestId("member-tv-invites")).toHaveCount(0);
  await press(page, "Show invites from Ben");
  // No third invite is sent: letting Ben in again is enough to make one appear.
  await expect(page.getByTestId("member-tv-invites")).toContainText("Ben invited you to share My TV");
});

test("an administrator adds a service for a member, lets another share it, and removes both", async ({
  page,
  signIn,
}) => {
  await signIn();
  await open(page, "#/admin/live");
  const services = page.getByRole("region", { name: "Members' TV services" });
  await expect(services).toContainText("No member has a TV service saved.");
  // The button's name contains its present choice, which is Ada until Ben is picked.
  await press(page, "Member: Ada");
  await page.getByRole("menuitem", { name: "Ben" }).click();
  await press(page, "Add for this member");
  await enterSignIn(page, "https://expired.example");
  await press(page, "Save");
  const row = services.getByRole("group", { name: "Ben" });
  // An ended subscription is saved all the same, and its row tells what is wrong.
  await expect(row).toContainText("Your subscription has ended");
  await press(page, "Share with: Ada");
  await page.getByRole("menuitem", { name: "Cleo" }).click();
  await press(page, "Add Cleo");
  await expect(row).toContainText("Shared with");
  await press(page, "Remove Cleo");
  await press(page, "Remove Cleo?");
  await expect(row).toContainText("Not shared with anyone");
  await press(page, "Remove Ben");
  await press(page, "Remove it? Ben");
  await expect(services).toContainText("No member has a TV service saved.");
});

test.describe("on a television", () => {
  test.use({ build: "tizen", viewport: { width: 1920, height: 1080 } });

  test("a remote is led on from what has gone", async ({ page, server, signIn }) => {
    const ada = await connect(server, "Ada", "desk");
    const ben = await connect(server, "Ben", "desk");
    const subscription = { kind: "playlist", playlistUrl: "https://tv.example/list" };
    // Ada has a service of her own as well as an invite from Ben, so she can go through removing,
    // accepting and leaving in one test.
    for (const { call } of [ada, ben]) await call("/Velmoria/MemberTv/Source", { method: "PUT", body: subscription });
    await ben.call("/Velmoria/MemberTv/Sharing/Invites", { body: { userName: "Ada" } });
    await signIn();
    await openCard(page);
    const key = (id: string) => page.getByTestId(`member-tv-${id}`);
    await key("remove").focus();
    // The first Enter asks and the second confirms, which works just if the focus stays on the key
    // in between. Then the key is gone, and the focus has to move to "add".
    await page.keyboard.press("Enter");
    await page.keyboard.press("Enter");
    await expect(key("add")).toBeFocused();
    await page.getByRole("button", { name: "Accept" }).focus();
    await page.keyboard.press("Enter");
    await expect(key("leave")).toBeFocused();
    await page.keyboard.press("Enter");
    await page.keyboard.press("Enter");
    await expect(key("add")).toBeFocused();
    await page.keyboard.press("Enter");
    await expect(key("kind-signIn")).toBeFocused();
  });
});
