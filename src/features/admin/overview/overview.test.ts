/*
 * Checks the disk warning, the uptime wording and the service rows as plain functions, without
 * rendering.
 */
import { expect, test } from "vitest";
import type { AdminStatus } from "../../../source/contract/administration";
import { diskTile } from "./diskTile";
import { formatUptime, serviceRows } from "./serviceRows";

const GB = 1024 ** 3;

// With 20 GB kept free the limit is 40, so 30 warns. With none it is 5% of 400, which is 20, so 30
// passes and 10 warns.
test.each([
  [30, 400, 20, "warning"], // below twice of what is kept free
  [30, 400, undefined, undefined],
  [10, 400, undefined, "warning"],
])("%i of %i GB free, %s kept", (free, total, reserve, tone) => {
  // `reserve &&` passes undefined on, so that the default in `diskTile` applies.
  const disk = { freeBytes: free * GB, totalBytes: total * GB, reserveBytes: reserve && reserve * GB };
  expect(diskTile(disk).tone).toBe(tone);
});

// Half a minute is raised to "1 min"; 18,120 s are 5 hours and 120 s, and 90,000 s are a day and
// 3,600 s.
test.each([
  [30, "1 min"],
  [18_120, "5 h 2 min"],
  [90_000, "1 d 1 h"],
])("%i s are %s", (seconds, text) => expect(formatUptime(seconds)).toBe(text));

/**
 * The spread comes last, so a test can replace any of these defaults.
 */
const rowsOf = (status: Partial<AdminStatus>) =>
  serviceRows({ scope: "velmoria", jellyfin: { ok: true, version: "12.0.0", name: "Home" }, sessions: [], ...status });

test("a server without the plugin is one row, with its name or what is wrong", () => {
  // Given only to show that scope "jellyfin" leaves the cache out, even a broken one.
  const cache = { error: "Broken" };
  expect(rowsOf({ scope: "jellyfin", cache })).toEqual([{ name: "Jellyfin", ok: true, detail: "Home · 12.0.0" }]);
  expect(rowsOf({ scope: "jellyfin", jellyfin: { ok: false, error: "Away." } })).toEqual([
    { name: "Jellyfin", ok: false, detail: "Away." },
  ]);
});

test("what needs the administrator isn't lit", () => {
  const unlit = rowsOf({
    signIn: { enabled: true, perAddress: false },
    cache: { error: "The disk is full" },
    igdb: { ok: false },
    emulator: { ok: true, systems: 12 },
  }).filter(({ ok }) => !ok);
  expect(unlit.map(({ name }) => name)).toEqual(["Games catalog (IGDB)", "Sign-in limits", "Page cache"]);
  expect(unlit.at(-1)?.detail).toBe("The disk is full");
  // Limits that are switched off stay lit, although `perAddress` is false.
  expect(rowsOf({ signIn: { enabled: false, perAddress: false } }).at(-1)).toMatchObject({ ok: true, detail: "off" });
});
