/*
 * Hands folderContents a mixed bag of entries and compares only the names that come back, so both
 * the sorting and the dropping of other files are checked at once.
 */
import { expect, test } from "vitest";
import { folderContents } from "./folderContents";

const entry = (name: string, more = {}) => ({
  name,
  uri: name,
  isFolder: false,
  mimeType: "",
  sizeBytes: 1,
  modifiedMs: 0,
  ...more,
});

test("folders come before videos, both in the order in which people count, and nothing else is listed", () => {
  const names = ["Alien 10.MP4", "Alien 3.mkv", "alien.mkv", "Alien.en.srt", "Notes.txt", "._Alien 3.mkv"];
  const folders = ["Part 10", "Part 2"].map((name) => entry(name, { isFolder: true }));
  // With no ending in its name, this one counts as a video by its mimeType alone.
  const unnamed = entry("Zoo", { mimeType: "video/mp4" });
  expect(folderContents([unnamed, ...names.map((name) => entry(name)), ...folders]).map(({ name }) => name)).toEqual([
    "Part 2",
    "Part 10",
    "alien.mkv",
    "Alien 3.mkv",
    "Alien 10.MP4",
    "Zoo",
  ]);
});
