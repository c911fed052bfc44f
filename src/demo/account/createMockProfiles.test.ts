/*
 * Checks the demo's profiles through a whole opened demo: who is listed, when a tab asks who is
 * watching, and what a PIN lets through. Most cases write profiles straight into localStorage and
 * only then open the demo, because the picker's answer is settled while it opens. Opening it a
 * second time within a test stands for loading the same tab again.
 */
import { beforeEach, expect, test } from "vitest";
import type { ProfileTile } from "../../source/contract/profiles";
import type { Source } from "../../source/contract/Source";
import { openDemo } from "../testing/openDemo";

const SERVER = "demo.velmoria.example";
/**
 * Has to match what profileId builds, the server and the user id with a bar between them.
 */
const id = (name: string) => `${SERVER}|demo-${name}`;

/** The profiles that an earlier visit left, oldest first; nobody is inside. */
const store = (...profiles: { name: string; locked?: true; signedOut?: true }[]) =>
  localStorage.setItem(
    "velmoria-demo-profiles",
    JSON.stringify(
      profiles.map(({ name, ...more }, place) => ({
        userId: `demo-${name}`,
        userName: name,
        server: SERVER,
        isAdmin: true,
        avatarColor: "#9d50bb",
        lastUsedAt: place + 1,
        ...more,
      })),
    ),
  );

const tiles = (source: Source, mark?: (tile: ProfileTile) => boolean) =>
  source
    .getProfiles()
    .filter(mark ?? (() => true))
    .map(({ userName }) => userName);

// Both storages count: profiles and PINs lie in localStorage, and the mark of a tab that was
// already inside would keep the next test from asking.
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

test("a new tab asks who is watching where two share the demo, or one has a PIN", async () => {
  expect(openDemo().pickerAtStart()).toBe(false);
  store({ name: "ann" });
  // Nobody is inside after these openings, so none of them marks the tab; a marked tab would count
  // as resumed and the next checks would fail.
  expect(openDemo().pickerAtStart()).toBe(false);
  store({ name: "ann", locked: true });
  expect(openDemo().pickerAtStart()).toBe(true);
  store({ name: "ann" }, { name: "ben" });
  const source = openDemo();
  expect(source.pickerAtStart()).toBe(true);
  await source.switchProfile(id("ann"));
  expect(openDemo().pickerAtStart()).toBe(false); // the same tab, loaded again
});

test("profiles are listed by their last use, the open one marked", async () => {
  store({ name: "ann" }, { name: "ben" }, { name: "cem", signedOut: true });
  const source = openDemo();
  // The stored times are 1, 2 and 3 in the order given, so the last one comes first. Entering ann
  // then gives her the present time, which moves her to the front.
  expect(tiles(source)).toEqual(["cem", "ben", "ann"]);
  expect(await source.switchProfile(id("ann"))).toBe(true);
  expect(source.getSession()).toMatchObject({ userName: "ann" });
  expect([tiles(source), tiles(source, ({ active }) => active)]).toEqual([["ann", "cem", "ben"], ["ann"]]);
  expect(await source.switchProfile(id("cem"))).toBe(false);
  expect(await source.switchProfile(id("nobody"))).toBe(false);
});

test("a PIN opens its profile once, and the demo's own PIN one that has none", async () => {
  store({ name: "ann" }, { name: "ben", locked: true });
  const source = openDemo({ demoPin: "2468" });
  expect(await source.switchProfile(id("ben"))).toBe(false);
  // The demo's PIN was replaced by "2468", so the usual one is wrong here and costs a try.
  expect(await source.checkProfilePin(id("ben"), "7905")).toMatchObject({ ok: false, triesLeft: 4 });
  expect(await source.checkProfilePin(id("ben"), "2468")).toEqual({ ok: true });
  expect(await source.switchProfile(id("ben"))).toBe(true);
  expect(await source.switchProfile(id("ben"))).toBe(true); // who is inside stays there
  await source.switchProfile(id("ann"));
  // Entering ben used up the one pass that his PIN gave, so coming back from ann needs the PIN
  // again.
  expect(await source.switchProfile(id("ben"))).toBe(false);
});

test("a PIN changes only with the current one", async () => {
  const source = openDemo();
  await expect(source.setProfilePin("1234")).rejects.toThrow("No profile is open.");
  await source.signIn("", "", "");
  await expect(source.setProfilePin("123")).rejects.toThrow("A PIN is 4 digits.");
  expect(await source.setProfilePin("1234")).toEqual({ ok: true });
  await expect(source.setProfilePin("5678")).rejects.toThrow("The current PIN is needed.");
  // A wrong current PIN is an answer and not an exception, unlike a missing one, and the lock
  // stays on.
  expect(await source.setProfilePin(null, "0000")).toMatchObject({ ok: false });
  expect(tiles(source, ({ locked }) => locked)).toEqual(["Ada"]);

  await source.signIn("", "", ""); // signing in again leaves the PIN
  expect(tiles(source, ({ locked }) => locked)).toEqual(["Ada"]);
  expect(await source.setProfilePin(null, "1234")).toEqual({ ok: true });
  expect(tiles(source, ({ locked }) => locked)).toEqual([]);
  // With the PIN gone, a new one needs no current PIN.
  expect(await source.setProfilePin("5678")).toEqual({ ok: true });
});

test("removing profiles signs the open one out, and leaves no PIN behind", async () => {
  store({ name: "ann" }, { name: "ben" }, { name: "cem" });
  const source = openDemo();
  await source.switchProfile(id("ben"));
  await source.setProfilePin("1234");
  await source.removeProfile(id("ann"));
  // Ben was entered last and so stands before cem; removing somebody else leaves his session open.
  expect([tiles(source), source.getSession()?.userName]).toEqual([["ben", "cem"], "ben"]);
  await source.removeAllProfiles();
  expect([tiles(source), source.getSession()]).toEqual([[], null]);
  expect(Object.keys(localStorage).filter((key) => key.includes("lock"))).toEqual([]);
});
