/*
 * Drives the demo source through signing in, Quick Connect, device sign-out and usage counts,
 * checking results through its public calls. What one source keeps in localStorage is picked up by
 * the next `openDemo()`, so a second call stands in for a reload or a later visit. Storage is
 * therefore emptied before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { openDemo } from "../testing/openDemo";

beforeEach(() => localStorage.clear());
// Runs even when a test fails midway, so a faked clock can't leak into the next one.
afterEach(() => vi.useRealTimers());

test.each([
  ["", "demo-user", "Ada", true],
  ["ADA", "demo-user", "ADA", true], // the same person, however the name is typed
  ["Member", "demo-member", "Member", false],
  ["Ann Lee", "demo-ann-lee", "Ann Lee", true],
  [" bob ", "demo-bob", "Bob", true],
  ["x!", "demo-x-", "X!", true],
])("%j signs in as %s, %s; an administrator: %s", async (typed, userId, userName, isAdmin) => {
  const source = openDemo();
  await source.signIn("", typed, "");
  expect(source.getSession()).toMatchObject({ userId, userName, isAdmin });
  expect(openDemo().getSession()).toEqual(source.getSession()); // after a reload
  await source.signOut();
  expect(openDemo().getSession()).toBeNull();
});

test("what can't be read of an earlier visit counts as none", () => {
  // The session isn't valid JSON, while the profiles parse but are an object instead of a list.
  localStorage.setItem("velmoria-demo-session", "{");
  localStorage.setItem("velmoria-demo-profiles", '{"0":1}');
  const source = openDemo();
  expect([source.getSession(), source.getProfiles()]).toEqual([null, []]);
});

test.each([
  ["", "https://demo.velmoria.example"],
  [" media.example ", "https://media.example"],
  ["http://media.example", "http://media.example"],
])("the address %j is that of a server at %s", async (typed, url) => {
  expect((await openDemo().checkServer(typed)).url).toBe(url);
});

test("a Quick Connect code is approved after four seconds, once", async () => {
  vi.useFakeTimers();
  const source = openDemo();
  const { code } = await source.startQuickConnect();
  expect(await source.authorizeQuickConnect(code)).toBe(true);
  // 3999 ms is still too early; one more makes the full 4000.
  vi.advanceTimersByTime(3999);
  expect(await source.checkQuickConnect()).toBeNull();
  vi.advanceTimersByTime(1);
  expect(await source.checkQuickConnect()).toMatchObject({ userId: "demo-user" });
  // The check that returned the session used up the approval.
  expect(await source.checkQuickConnect()).toBeNull();

  // An expired code rejects instead of giving null, until a new start clears that state.
  source.demo.quickConnect.expire();
  await expect(source.checkQuickConnect()).rejects.toThrow("That Quick Connect code expired.");
  await source.startQuickConnect();
  expect(await source.checkQuickConnect()).toBeNull();
});

test.each([
  ["123456", true],
  [" 123 456 ", true],
  ["12 3456", false],
  ["123-456", false],
  ["1234567", false],
])("the code %j can be approved: %s", async (code, approved) => {
  // A space passes around the code or between its two halves of three, but not elsewhere.
  expect(await openDemo().authorizeQuickConnect(code)).toBe(approved);
});

test("administrators sign out other devices, never this one", async () => {
  const source = openDemo();
  await source.signIn("", "member", "");
  await expect(source.signOutDevice("d2")).rejects.toThrow("Only an admin");
  // An empty name signs in as the administrator, so `d2`, just refused to a member, can now go.
  await source.signIn("", "", "");
  await expect(source.signOutDevice("d1")).rejects.toThrow("can't be signed out here");
  await source.signOutDevice("d2");
  await expect(source.signOutDevice("d2")).rejects.toThrow("can't be signed out here");
  expect((await source.getSignedInDevices()).map(({ id }) => id)).toEqual(["d1", "d3", "d4"]);
});

test("usage adds up from visit to visit, without what isn't counted", async () => {
  const report = (events: Record<string, number>) => ({ appVersion: "1", platform: "web", events }) as const;
  await openDemo().sendUsage(report({ "home.open": 2, "play.start": 0, "anything.else": 4 }));
  const source = openDemo();
  await source.sendUsage(report({ "home.open": 1, "jam.start": -1 }));
  // 2 + 1 = 3 for `home.open`; the zero, the negative and the unknown event leave no key at all.
  expect(source.demo.usage()).toEqual({ "home.open": 3 });
});
