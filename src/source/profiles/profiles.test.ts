/*
 * Checks the rules of the profile picker: a user's colour, the tiles and their order, when the
 * picker opens, which screen shows and where the focus goes. All of them get plain values, and the
 * `profile` helper builds a ready profile that a test changes where it matters.
 */
import { expect, test } from "vitest";
import type { Profile } from "../../session/profiles/Profile";
import { avatarColor } from "./avatarColor";
import { pickerAtStart, pickerFocus, profileScreen } from "./pickerRules";
import { profileTiles } from "./profileTiles";

// The hash modulo the six colours is the index: 97 gives 1, 3105 gives 3, and an empty id stays at
// 0.
test.each([
  ["", "#9d50bb"],
  ["a", "#2f80ed"], // 97
  ["ab", "#e2a03f"], // 97 × 31 + 98 = 3105
  ["7b2c4d5e6f708192a3b4c5d6e7f80912", "#e2a03f"],
  ["💿", "#2f80ed"], // counts once, by its first half
])("the avatar of %j is %s", (userId, color) => {
  expect(avatarColor(userId)).toBe(color);
});

const profile = (userId: string, more: Partial<Profile> = {}): Profile => ({
  id: `https://media.example|${userId}`,
  serverUrl: "https://media.example",
  userId,
  userName: userId,
  isAdmin: false,
  deviceId: "device",
  avatar: null,
  lastUsedAt: 0,
  state: "ready",
  ...more,
});

test("the picker shows who was here last first, and what state each profile is in", () => {
  const ana = profile("ana", { lastUsedAt: 1 });
  const ben = profile("ben", { lastUsedAt: 2, state: "signed-out", locked: true });
  const tiles = profileTiles([ana, ben], ana.id, ({ userId }) => (userId === "ana" ? "/ana.jpg" : undefined));
  expect(tiles).toMatchObject([
    { id: ben.id, signedOut: true, locked: true, active: false },
    { id: ana.id, signedOut: false, locked: false, active: true, avatarUrl: "/ana.jpg" },
  ]);
  // toMatchObject ignores additional keys, so the missing one needs a check of its own.
  expect(tiles[0]).not.toHaveProperty("avatarUrl");
});

test.each([
  [0, false, false, false],
  [1, false, false, false],
  [1, true, false, true],
  [2, false, false, true],
  [2, true, true, false],
])("%i profiles, one locked: %s, in a resumed tab: %s: the picker opens: %s", (profiles, locked, resumedTab, opens) => {
  expect(pickerAtStart({ profiles, locked, resumedTab })).toBe(opens);
});

// Signed out, pickerOpen doesn't count: one known profile is enough for the picker, and none leads
// to signing in.
test.each([
  [true, 2, true, "picker"],
  [true, 2, false, "app"],
  [false, 1, false, "picker"],
  [false, 0, true, "sign-in"],
] as const)("signed in: %s, %i profiles, picker open: %s: %s", (signedIn, profiles, pickerOpen, screen) => {
  expect(profileScreen({ signedIn, profiles, pickerOpen })).toBe(screen);
});

// An id that is no longer among the tiles falls back to the first one.
test.each([
  [["a", "b"], false, "b", "tile:b"],
  [["a", "b"], true, "gone", "remove:a"],
  [[], false, "a", "add-profile"],
  [[], true, null, "manage-profiles"],
])("among %j, managing: %s, back from %s: %s", (tiles, managing, returnTo, focus) => {
  expect(pickerFocus({ tiles, managing, returnTo })).toBe(focus);
});
