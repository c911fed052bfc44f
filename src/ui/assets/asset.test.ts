/*
 * Checks how addresses are built from a base and a table of replaced file names. Both outlast a
 * call, so they are set back after each test.
 */
import { afterEach, expect, test } from "vitest";
import { asset, sampleSubtitleLine, setAssetBase, setAssetOverrides } from "./asset";

afterEach(() => {
  setAssetBase("art/");
  setAssetOverrides({});
});

test("a base gets the slash it lacks, and an override replaces the file alone", () => {
  setAssetBase("https://example.org/pictures");
  setAssetOverrides({ "rating-imdb.svg": "imdb-2.svg" });
  expect(asset("rating-imdb.svg")).toBe("https://example.org/pictures/imdb-2.svg");
  expect(asset("settings.jpg")).toBe("https://example.org/pictures/settings.jpg");
});

// The second call passes no line, which must not clear the first one's.
test("overrides without a line keep the last one", () => {
  setAssetOverrides({}, "Who goes there?");
  setAssetOverrides({});
  expect(sampleSubtitleLine()).toBe("Who goes there?");
});
