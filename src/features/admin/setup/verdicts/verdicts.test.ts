/*
 * Checks the verdicts and the feature reader as plain functions, with no server or rendering.
 * Small builders supply a bare server, and each case states only what differs from it. The tables
 * then compare a flattened verdict, so a row shows status, reason and the types of the fixes in
 * their order. The last test feeds raw answers to the reader instead.
 */
import { expect, test } from "vitest";
import type { JellyfinFacts, SetupSnapshot } from "../../../../source/contract/serverSetup";
import { companionCheck } from "./companionVerdicts";
import { type JellyfinSection, jellyfinSection } from "./jellyfinSection";
import { companionFeatures } from "./parseFeatures";

const BUILD = { name: "Companion", guid: "g", version: "1.5", repositoryUrl: "https://r.test" };

/**
 * The changes replace whole top-level entries, they aren't merged deeply. An entry given as
 * undefined also overrides the default, which is how a row takes the Live TV facts away.
 */
const facts = (changes: Partial<JellyfinFacts> = {}): JellyfinFacts => ({
  version: "12.0.0",
  pendingRestart: false,
  libraries: [],
  counts: { movies: 0, shows: 0, albums: 0, songs: 0, books: 0 },
  liveTv: { tuners: 0, guides: 0, channels: 0 },
  companion: { installed: null, running: false, newest: BUILD },
  ...changes,
});

const libraries = (...types: string[]) => types.map((type) => ({ name: type, type }));
/**
 * Fills up the other counts with zeros, because a partial object would otherwise replace them all.
 */
const counts = (some: Partial<JellyfinFacts["counts"]>) => ({ ...facts().counts, ...some });

/**
 * Reduces fixes to their types, so a verdict reads like "ready", "0 films, 1 show.",
 * "create-library". What the fixes contain isn't compared.
 */
const verdict = (key: JellyfinSection, changes: Partial<JellyfinFacts>) => {
  const { status, reason, fixes } = jellyfinSection(key, facts(changes));
  return [status, reason, ...fixes.map(({ type }) => type)];
};

// The rows for books without a library and for channels without a guide pin the order of the
// checks: the earlier obstacle wins although there is something to count.
test.each<[JellyfinSection, Partial<JellyfinFacts>, string[]]>([
  ["moviesShows", { libraries: libraries("") }, ["needs-setup", "No Movies or Shows library.", "create-library"]],
  [
    "moviesShows",
    { libraries: libraries("movies", "tvshows"), counts: counts({ shows: 1 }) },
    ["ready", "0 films, 1 show.", "create-library"],
  ],
  // Films that lie in a library of mixed content don't fill the one for shows.
  [
    "moviesShows",
    { libraries: libraries("tvshows"), counts: counts({ movies: 5 }) },
    ["needs-setup", "The library has no items yet.", "steps", "scan", "create-library"],
  ],
  ["music", { libraries: libraries("music"), counts: counts({ songs: 2 }) }, ["ready", "0 albums, 2 songs."]],
  ["books", { counts: counts({ books: 3 }) }, ["needs-setup", "No Books library.", "create-library"]],
  ["liveTv", { liveTv: undefined }, ["unavailable", "Jellyfin didn't answer. Check again in a moment."]],
  ["liveTv", { liveTv: { tuners: 1, guides: 1, channels: 0 } }, ["needs-setup", "No channels yet.", "steps"]],
  ["liveTv", { liveTv: { tuners: 1, guides: 0, channels: 9 } }, ["needs-setup", "No guide source.", "steps"]],
])("%s with %j", (key, changes, expected) => expect(verdict(key, changes)).toEqual(expected));

/**
 * Without a third argument the newest build is undefined, which is not the same as null for "there
 * is none". Only an Active plugin counts as running.
 */
const installed = (version: string, status: string, newest?: typeof BUILD | null) => ({
  companion: { installed: { version, status }, running: status === "Active", newest },
});

test.each<[Partial<JellyfinFacts>, string[]]>([
  [{ companion: { installed: null, running: false } }, ["needs-setup", "Not installed.", "install-companion"]],
  [
    { companion: { installed: null, running: false, newest: null } },
    ["unavailable", "No Companion build for Jellyfin 12.0.0 yet."],
  ],
  [installed("1.5", "Restart", BUILD), ["needs-setup", "Restart Jellyfin to finish.", "restart"]],
  [
    { ...installed("1.5", "Active", BUILD), pendingRestart: true },
    ["needs-setup", "Restart Jellyfin to finish.", "restart"],
  ],
  [installed("1.4", "Disabled", BUILD), ["off", "Turned off in Jellyfin's plugins."]],
  [
    installed("1.4", "Malfunctioned", BUILD),
    ["unavailable", "Jellyfin couldn't load version 1.4.", "update-companion"],
  ],
  [installed("1.4", "Active", BUILD), ["ready", "Version 1.4. 1.5 is available.", "update-companion"]],
  [installed("1.5.0.0", "Active", BUILD), ["ready", "Version 1.5.0.0."]],
])("the plugin with %j", (changes, expected) => expect(verdict("companion", changes)).toEqual(expected));

// None of these answers holds the section asked for, so every row ends in the fallback verdict.
// The last one gets no update fix because the installed 1.5 equals the newest build.
test.each<[string, Partial<JellyfinFacts>, SetupSnapshot["companion"], string[]]>([
  ["isn't installed", {}, { state: "not-asked" }, ["needs-setup", "install-companion"]],
  ["waits for a restart", installed("1.5", "Restart"), { state: "not-asked" }, ["needs-setup", "restart"]],
  ["is turned off", installed("1.5", "Disabled"), { state: "not-asked" }, ["unavailable"]],
  ["is too old", installed("1.2", "Active", BUILD), { state: "old" }, ["needs-setup", "update-companion"]],
  ["fails", installed("1.5", "Active"), { state: "failed", message: "error 500." }, ["unavailable"]],
  ["doesn't know it", installed("1.5", "Active", BUILD), { state: "ok", features: [] }, ["needs-setup"]],
])("a section of the plugin's while that %s", (_why, changes, companion, expected) => {
  // Leaves the reason out of the comparison, so these sentences can be reworded without touching
  // the table.
  const { status, fixes } = companionCheck("games", { jellyfin: facts(changes), companion, checkedAt: 0 });
  expect([status, ...fixes.map(({ type }) => type)]).toEqual(expected);
});

test("only what can be shown of the plugin's features is read, and never a secret", () => {
  // Carries a value on purpose, though a secret is expected to tell only whether it is set.
  const secret = { key: "key", label: "Key", type: "secret", set: true, value: "hidden" };
  const features = companionFeatures({
    features: [
      { key: "a", status: "fine" },
      { key: "", status: "ready" },
      null,
      {
        key: "games",
        status: "off",
        fixes: [
          { type: "toggle", key: "on", value: "yes" },
          { type: "form", section: "s" },
          { type: "install-companion" },
        ],
      },
      {
        key: "x",
        status: "ready",
        plugin: "p",
        fixes: [{ type: "form", section: "s", fields: [secret, { key: "k" }] }],
      },
    ],
  });
  // Extra properties are tolerated in objects, but arrays must match in length. The two entries
  // therefore prove that the other three were dropped, and the single fixes and field prove the
  // same further down.
  expect(features).toMatchObject([
    { key: "games", reason: "", fixes: [{ type: "toggle", key: "on", label: "on", value: false }] },
    { key: "x", plugin: "p", fixes: [{ fields: [{ key: "key", set: true }] }] },
  ]);
  // Needed beside the match above, which would let a leftover value pass as an extra property.
  expect(JSON.stringify(features)).not.toContain("hidden");
  // An answer that is text instead of an object gives an empty list, not an error.
  expect(companionFeatures("<html>")).toEqual([]);
});
