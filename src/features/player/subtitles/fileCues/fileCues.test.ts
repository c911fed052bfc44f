/*
 * Feeds whole subtitle files to the parser that useFileCues exports and compares the cues as
 * start, end and text. That parser picks WebVTT, styled or SRT by the file's content and then
 * drops cues that are equal in all three, so the tests cover the choice and the dropping as well
 * as each format.
 */
import { describe, expect, test } from "vitest";
import { parseSubtitleFile } from "./useFileCues";

const cues = (text: string) => parseSubtitleFile(text).map(({ start, end, text }) => [start, end, text]);

describe("WebVTT", () => {
  // Times of two parts have no hours: 01:02.5 is 1 × 60 + 2.5 = 62.5.
  test.each<[string, string, unknown[]]>([
    ["without hours", "01:02.5 --> 01:04.000\nHello", [[62.5, 64, "Hello"]]],
    ["with a comma", "1:00:00,250 --> 1:00:02,000\nHello", [[3600.25, 3602, "Hello"]]],
    ["with a place after the end", "00:01.000 --> 00:02.000 line:0 align:start\nHello", [[1, 2, "Hello"]]],
    ["with a name before the time", "intro\n00:01.000 --> 00:02.000\nOne\nTwo", [[1, 2, "One\nTwo"]]],
    ["with tags", "00:01.000 --> 00:02.000\n<v Ana><i>Hello</i> you</v>", [[1, 2, "Hello you"]]],
    ["of nothing but tags", "00:01.000 --> 00:02.000\n<i></i>", []],
    ["with an editor's codes", "00:01.000 --> 00:02.000\n{\\an8}{\\k40}ku{\\k20}mo", [[1, 2, "kumo"]]],
    ["that is a note", "NOTE made by hand", []],
  ])("a cue %s", (_, cue, expected) => {
    // Carriage returns must go before the file is split at blank lines, or the whole file would be
    // one block.
    expect(cues(`WEBVTT\r\n\r\n${cue.replaceAll("\n", "\r\n")}\r\n`)).toEqual(expected);
  });

  test("a line that comes once for each of its layers is shown once", () => {
    const layer = "00:01.000 --> 00:02.000\n{\\blur3}Pier 2\n\n";
    // Codes are gone before cues are compared, so the first two layers match; the third ends at
    // 2.5 and stays.
    expect(cues(`WEBVTT\n\n${layer}${layer}00:01.000 --> 00:02.500\nPier 2`)).toEqual([
      [1, 2, "Pier 2"],
      [1, 2.5, "Pier 2"],
    ]);
  });

  test("characters that are written as references are shown as themselves, and once only", () => {
    // "&amp;lt;" must end as "&lt;" and not as "<", so references are replaced in one pass; names
    // that aren't known stay as written.
    const text = "Tom &amp; J&#233;r&#xF4;me &lt;3&nbsp;&amp;lt; &copy; R&D;";
    expect(cues(`WEBVTT\n\n00:01.000 --> 00:02.000\n${text}`)).toEqual([
      [1, 2, "Tom & Jérôme <3\u00a0&lt; &copy; R&D;"],
    ]);
  });
});

describe("SRT", () => {
  // A time needs a fraction here, and a blank line, even one of spaces, ends the cue's text.
  test.each<[string, string, unknown[]]>([
    ["from Windows", "\ufeff1\r\n00:00:01,5 --> 00:00:02,050\r\nHello\r\nyou\r\n", [[1.5, 2.05, "Hello\nyou"]]],
    ["with tags and effects", "00:01.000 --> 00:02.000\n{\\an8}<b>Hello</b> {you}", [[1, 2, "Hello {you}"]]],
    ["with times too short to be any", "00:00:01 --> 00:00:02\nHello", []],
    ["behind one without text", "00:01,0 --> 00:02,0\n\n00:03,0 --> 00:04,0\nHello", [[3, 4, "Hello"]]],
    ["that ends with a line of spaces", "00:01,0 --> 00:02,0\nHello\n  \nstray", [[1, 2, "Hello"]]],
  ])("a cue %s", (_, file, expected) => {
    expect(cues(file)).toEqual(expected);
  });
});

test("of styled subtitles, only what is said or written on a sign is shown", () => {
  const dialogue = (effect: string, text: string) =>
    `Dialogue: 0,0:00:01.00,0:01:02.50,Top,Ana,0,0,0,${effect},${text}`;
  // Drawings between \p1 and \p0 are left out, and the two fx pieces with the same times join to
  // "hana".
  const lines = [
    dialogue("", "{\\an8}Well, {\\i1}look{\\i0}!{a pun}\\NCome\\hon"),
    dialogue("", "{\\an7\\p1}m 0 0 l 300 0{\\p0}Pier 2"),
    dialogue("", "{\\p1}m 0 0 l 300 0"),
    dialogue("fx", "{\\pos(80,30)}ha"),
    dialogue("fx", "{\\pos(90,30)}na"),
    dialogue("karaoke", "{\\k20}ha{\\k30}na").replace("Dialogue", "Comment"),
    dialogue("template syl", "{\\pos($x,$y)}").replace("Dialogue", "Comment"),
    dialogue("", "Timed by Ana").replace("Dialogue", "Comment"),
  ];
  expect(cues(`\ufeff[Script Info]\r\nTitle: Lights\r\n\r\n[Events]\r\n${lines.join("\r\n")}`)).toEqual([
    [1, 62.5, "Well, look!\nCome\u00a0on"],
    [1, 62.5, "Pier 2"],
    [1, 62.5, "hana"],
  ]);
});

test("styled subtitles that a server has written anew lack some fields", () => {
  // Format names five fields, so the comma in "Well, look" belongs to Text, the last one.
  const events =
    "Format: Layer, Start, End, Style, Text\nDialogue: 0,00:00:01.00,00:00:03.00,Default,Well, look\\nhere";
  expect(cues(`[V4+ Styles]\nFormat: Name, Fontsize\nStyle: Default,20\n\n[Events]\n${events}`)).toEqual([
    [1, 3, "Well, look\nhere"],
  ]);
});
