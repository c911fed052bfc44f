/*
 * Feeds links to appFileOf and compares the names that come out.
 */
import { expect, test } from "vitest";
import { appFileOf } from "./appFileOf";

// The second row gains its slash only by decoding; the fourth is a broken escape, on which
// decodeURIComponent throws.
test.each([
  ["velmoria-debug://play-file/my%20film.mkv", "my film.mkv"],
  ["velmoria-debug://play-file/..%2Fsecret", undefined],
  ["velmoria-debug://play-file/%2E%2E", undefined],
  ["velmoria-debug://play-file/%E0%A4%A", undefined],
  ["velmoria-debug://play-file/film.mkv?x=1", undefined],
  ["velmoria-debug://play-file/", undefined],
  ["https://play-file/film.mkv", undefined],
])("the link %s names %s", (link, name) => {
  expect(appFileOf(link)).toBe(name);
});
