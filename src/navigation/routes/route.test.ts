/*
 * Checks how addresses turn into routes and back. One table goes from address to route, mostly for
 * odd and old forms; another goes there and back and expects the same text. The last test covers
 * the two helpers that turn older and path-style addresses into present ones, or give null where
 * nothing is to be changed.
 */
import { describe, expect, test } from "vitest";
import { legacyHashRedirect, pathLinkAddress } from "./addresses";
import { routePath } from "./addressOf";
import { parseRoute } from "./parseRoute";

describe("reading an address", () => {
  // `toEqual` passes over fields that are undefined, so these rows show what a route holds, not
  // whether an empty field was left out.
  test.each([
    ["", { name: "home" }],
    ["#/nonsense/1", { name: "home" }],
    ["#/constructor", { name: "home" }],
    ["#/title/a%20b", { name: "title", id: "a b" }],
    ["#/title/%E0%A4%A", { name: "title", id: "%E0%A4%A" }], // a broken escape stays as written
    ["#/request/show/tvdb-812", { name: "request-title", kind: "show", tvdbId: 812 }],
    ["#/request/film/tvdb-5", { name: "home" }],
    ["#/request/film/0123", { name: "home" }],
    ["#/settings", { name: "settings", section: "interface" }],
    ["#/settings?section=mediaBar", { name: "settings", section: "mediabar" }],
    ["#/play/7?trailer=t1&from=start", { name: "play", id: "7", trailerId: "t1", fromStart: true }],
    ["#/games/play/rom/9/state/2", { name: "game", kind: "rom", id: "9", state: 2 }],
    ["#/games/play/rom/9/state/0", { name: "game", kind: "rom", id: "9" }],
    ["#/games/play/web/9/resume", { name: "game", kind: "web", id: "9" }],
    ["#/admin/live?section=x", { name: "admin", tab: "live" }],
    ["#/admin/settings?section=x", { name: "admin", tab: "settings", section: "x" }],
    ["#/admin/ext:", { name: "admin" }],
    ["#/details?itemId=E1&seriesId=S1", { name: "title", id: "S1", episodeId: "E1" }],
    ["#/player/E1?itemType=Episode&seriesId=S1", { name: "play", id: "S1", episodeId: "E1" }],
    ["#/player?itemId=M1", { name: "play", id: "M1" }],
  ])("%s", (hash, route) => expect(parseRoute(hash)).toEqual(route));
});

// Only addresses in the form that `routePath` prints belong here. One that is merely understood,
// such as "/upcoming", would come back as "/calendar".
test.each([
  "/title/a%2Fb/c%3F", // slashes and question marks of an id stay inside their piece
  "/files/usb/Films%2F2020",
  "/search?q=caf%C3%A9%20%26%20tea",
  "/profiles/sign-in/https%3A%2F%2Fhost%7C12",
  "/admin/ext:sources-requests",
  "/request/show/tvdb-812",
  "/play/7?from=start",
  "/jam/AB12",
  "/anime/Slice%20of%20Life",
])("%s reads and prints as itself", (path) => expect(routePath(parseRoute(`#${path}`))).toBe(path));

test("old and path-style addresses lead to their route", () => {
  expect(legacyHashRedirect("#/shows/anime/Action")).toBe("#/anime/Action");
  // The word has to end after "anime", so a longer one that begins alike is left alone.
  expect(legacyHashRedirect("#/shows/animation")).toBeNull();
  const at = (pathname: string, hash = "") => pathLinkAddress({ pathname, search: "", hash }, "/app/");
  expect(at("/app/title/7/")).toBe("/app/#/title/7");
  expect(at("/app/index.html")).toBeNull();
  // "favicon.ico" begins no route and so reads as home; as the path doesn't say "home" itself, it
  // is not taken for a link.
  expect(at("/app/favicon.ico")).toBeNull();
  // An address that already has a route behind "#" keeps it, whatever its path says.
  expect(at("/app/title/7", "#/home")).toBeNull();
});
