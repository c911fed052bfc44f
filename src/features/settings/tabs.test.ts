/*
 * Tests which tabs a viewer gets and which tab a section's name opens. The lists for an
 * administrator and for a user come from the same viewer, apart from `isAdmin`.
 */
import { expect, test } from "vitest";
import { noFeatures } from "../../source/features";
import { openedTab, settingsTabs } from "./tabs";

const everything = { ...noFeatures(), liveTv: true, memberTv: true, ratings: true };
const viewer = { isAdmin: true, features: everything, memberTvSource: true };
const admins = settingsTabs(viewer);
const users = settingsTabs({ ...viewer, isAdmin: false });

// "menu" is no known section and falls back to the default tab. "constructor" does too, although
// every plain object inherits a property of that name, so pages must be looked up among own keys
// only.
test.each([
  ["interface", "appearance", "Home & appearance"],
  ["mediabar", "appearance", "Home & appearance"],
  ["subtitles", "playback", "Playback"],
  ["connection", "admin", "Admin"],
  ["menu", "appearance", "Home & appearance"],
  ["constructor", "appearance", "Home & appearance"],
])("%s opens %s", (section, tab, label) => expect(openedTab(section, admins)).toEqual({ tab, label }));

test("a page lies in its tab, and needs it", () => {
  const page = { tab: "about", page: "whats-new", label: "What's new" };
  expect(openedTab("whats-new", admins)).toEqual(page);
  // Without the about tab the page can't open, so the default tab's label comes instead of the
  // page's.
  expect(openedTab("whats-new", ["appearance"])).toMatchObject({ tab: "appearance", label: "Home & appearance" });
});

test("a tab shows to those whom it is for", () => {
  expect(openedTab("admin", users).tab).toBe("appearance");
  expect(settingsTabs({ ...viewer, features: { ...everything, memberTv: false } })).not.toContain("live-tv");
  // A source for member TV isn't enough by itself: without the features, "live-tv" stays out.
  expect(settingsTabs({ isAdmin: false, features: noFeatures(), memberTvSource: true })).toEqual([
    "account",
    "playback",
    "appearance",
    "privacy",
    "about",
  ]);
});
