/*
 * Checks the way from a snapshot to the rows and on to the header line, with a made-up snapshot
 * instead of a server. The state of one feature and the list of what is put off are what changes
 * between the cases.
 */
import { expect, test } from "vitest";
import type { SetupSnapshot } from "../../../../source/contract/serverSetup";
import { headerLine } from "./headerLine";
import { setupRows } from "./setupRows";

/**
 * "clips" carries a `plugin`, which gives it a row of its own; "games" has none and is matched to
 * its section by key.
 */
const snapshot = (games: "ready" | "needs-setup"): SetupSnapshot => ({
  jellyfin: {
    version: "12.0.0",
    pendingRestart: false,
    libraries: [],
    counts: { movies: 0, shows: 0, albums: 0, songs: 0, books: 0 },
    liveTv: { tuners: 1, guides: 1, channels: 4 },
    companion: { installed: { version: "1.5", status: "Active" }, running: true },
  },
  companion: {
    state: "ok",
    features: [
      { key: "games", status: games, reason: "", fixes: [] },
      { key: "clips", plugin: "clips", title: "Clips", status: "ready", reason: "", fixes: [] },
    ],
  },
  checkedAt: 0,
});

const states = (games: "ready" | "needs-setup", notNow: string[]) => {
  const rows = setupRows(snapshot(games), notNow);
  return ["games", "controllers", "clips"].map((key) => rows.find((row) => row.key === key)?.status);
};

test("what is put off is off only while it needs something, and what follows it is, too", () => {
  // Controllers have no state of their own and take that of games.
  expect(states("needs-setup", [])).toEqual(["needs-setup", "needs-setup", "ready"]);
  expect(states("needs-setup", ["games"])).toEqual(["off", "off", "ready"]);
  // A choice to put something off stays without effect while the section is ready.
  expect(states("ready", ["games", "controllers"])).toEqual(["ready", "ready", "ready"]);
});

test("the header counts every section, also those that plugins add", () => {
  const { jellyfin } = snapshot("ready");
  const rows = setupRows(snapshot("ready"), []);
  expect(rows.at(-1)).toMatchObject({ name: "Clips", group: "More" });
  expect(headerLine(jellyfin, rows)).toBe("Your server: Jellyfin 12.0.0 · Companion 1.5 · 5 of 16 ready");
});
