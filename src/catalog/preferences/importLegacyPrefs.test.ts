/*
 * Checks the import of earlier preferences: a table compares whole results for small inputs, and a
 * separate case follows home rows through order, state and completion.
 */
import { expect, test } from "vitest";
import { importLegacyPrefs } from "./importLegacyPrefs";

test.each([
  [{}, {}],
  [{ preferredAudio: " JPN " }, { audioLanguage: "Japanese" }],
  [{ preferredSubtitle: " Klingon " }, { subtitleLanguage: "Klingon" }],
  [{ preferredAudio: "  " }, {}],
  [
    { uiDesktopCardOpenBehavior: "modal", uiMobileCardOpenBehavior: "details" },
    { cardOpen: "quick", cardOpenPhone: "details" },
  ],
  [{ subtitleMode: "smart", subtitleSize: "huge" }, { subtitleMode: "foreign" }],
  [{ subtitleBackground: "solid" }, { subtitleBackground: "glass" }],
  [{ versionAutoSelectMode: "closestPrevious" }, { versionOrder: "closest" }],
  [{ versionAutoSelectMode: "best" }, { versionOrder: "quality" }],
  [{ homeRowsConfig: "{}" }, {}],
])("%j becomes %j", (prefs, settings) => {
  expect(importLegacyPrefs(prefs)).toEqual(settings);
});

test("home rows keep their order and state, and the others follow", () => {
  const homeRowsConfig = JSON.stringify([{ id: "trendingNow", enabled: false }, { id: "unknown" }, { id: "nextUp" }]);
  const { homeRows = [] } = importLegacyPrefs({ homeRowsConfig });
  // "unknown" matches no row and is dropped, so "nextup" moves up to second place and "continue"
  // is the first row added.
  expect(homeRows.map(({ id }) => id).slice(0, 3)).toEqual(["trending", "nextup", "continue"]);
  // "nextUp" was saved without `enabled`, which counts as shown.
  expect(homeRows.filter(({ enabled }) => !enabled).map(({ label }) => label)).toEqual(["Trending Now"]);
  // Two rows come from the config, the other 17 are added.
  expect(homeRows).toHaveLength(19);
});
