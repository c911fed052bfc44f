/*
 * Checks which view chooseView picks, mostly as a table of differences from one base gate: nobody
 * signed in, no profiles, a picker that is known and closed, no local files. A case replaces whole
 * fields of that gate, which is why a changed picker is given with both of its values.
 */
import { expect, test } from "vitest";
import { chooseView, type Gate } from "./chooseView";

const ada = { id: "https://home|1", serverUrl: "https://home", userName: "Ada" };
const gate: Gate = {
  route: { name: "home" },
  signedIn: false,
  profiles: [],
  picker: { known: true, open: false },
  localFiles: false,
};
const inside = { signedIn: true, profiles: [ada] };

test.each<[string, Partial<Gate>, object]>([
  ["nothing until the profiles are known", { picker: { known: false, open: false } }, { name: "loading" }],
  ["signing in on a new device", {}, { name: "sign-in" }],
  ["the picker for a device that knows people", { profiles: [ada] }, { name: "picker", asked: false }],
  ["the app", inside, { name: "app" }],
  [
    "the question who is watching at the start",
    { ...inside, picker: { known: true, open: true } },
    { name: "picker", asked: false },
  ],
  ["the picker that was asked for", { ...inside, route: { name: "profiles" } }, { name: "picker", asked: true }],
  ["signing in again", { ...inside, route: { name: "login" } }, { name: "sign-in" }],
  ["another person", { ...inside, route: { name: "add-profile" } }, { name: "add-profile", server: ada.serverUrl }],
  [
    "the picker where the profile is gone",
    { ...inside, route: { name: "profile-sign-in", id: "x" } },
    { name: "picker", asked: true },
  ],
  ["files without a server", { localFiles: true, route: { name: "files" } }, { name: "files" }],
  ["signing in where the device has no files", { route: { name: "files" } }, { name: "sign-in" }],
])("shows %s", (_what, given, view) => expect(chooseView({ ...gate, ...given })).toEqual(view));

// The id in the route is found among the profiles, so server and user name come from that profile.
// In the table, the id "x" matches none, and the signed-in user gets the picker instead.
test("a remembered profile signs in as itself", () => {
  const view = chooseView({ ...gate, profiles: [ada], route: { name: "profile-sign-in", id: ada.id } });
  expect(view).toEqual({ name: "sign-in-again", server: ada.serverUrl, userName: "Ada", profileId: ada.id });
});
