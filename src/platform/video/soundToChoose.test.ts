/*
 * The tests run one list of tracks, English AAC playing, against several wanted languages, and
 * expect the index of a replacement or nothing.
 */
import { expect, test } from "vitest";
import { soundToChoose } from "./soundToChoose";

/**
 * For "ja", track 1 matches first but is DTS, so track 2 wins: "ja-JP" is cut to "ja".
 */
const tracks = [
  { index: 0, language: "en", type: "audio/aac", selected: true },
  { index: 1, language: "ja", type: "audio/vnd.dts" },
  { index: 2, language: "ja-JP", type: "audio/aac" },
  { index: 3, language: "fr", type: "audio/vnd.dts" },
];

test.each([
  ["ja", 2],
  ["en", undefined],
  ["fr", undefined], // it might stay silent
  ["de", undefined],
  [undefined, undefined],
])("a phone's player that took English is to play %s: number %s", (language, index) => {
  expect(soundToChoose(tracks, language)).toBe(index);
});
