/*
 * Pins down when anime is left out of a library page and when its own key shows, with settings
 * that are missing or only partly filled.
 */
import { expect, test } from "vitest";
import { animeModeFor, showsAnimeKey } from "./animeModes";

test("hidden anime is left out, unless it is asked for", () => {
  expect(animeModeFor({ animeElsewhere: "hide" })).toBe("exclude");
  expect(animeModeFor({ animeElsewhere: "hide" }, ["Drama"])).toBe("exclude");
  // The lower-case spelling also checks that the genre is matched in any case.
  expect(animeModeFor({ animeElsewhere: "hide" }, ["anime"])).toBeUndefined();
  expect(animeModeFor({ animeElsewhere: "show" })).toBeUndefined();
  expect(animeModeFor(null)).toBeUndefined();
});

test("the anime key needs anime, and a reason", () => {
  expect(showsAnimeKey({ anime: false }, { animeSection: true })).toBe(false);
  expect(showsAnimeKey({ anime: true }, { animeSection: true })).toBe(true);
  expect(showsAnimeKey({ anime: true }, { animeElsewhere: "hide" })).toBe(true);
  expect(showsAnimeKey({ anime: true }, {})).toBe(false);
});
