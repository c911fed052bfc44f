/*
 * Checks which files count as a video's subtitles, and how their bytes become text. The first case
 * goes through the index of stems that subtitlesAmong builds, the others through
 * decodeSubtitleBytes, where the first reader that accepts the bytes decides.
 */
import { expect, test } from "vitest";
import { fromBase64 } from "../../../lib/base64";
import { decodeSubtitleBytes } from "./decodeSubtitleBytes";
import { subtitlesAmong } from "./sideSubtitlesFor";

test("a video's subtitles are found among the files of its folder, by its name and what may follow it", () => {
  const names = [
    "Film.srt",
    "film.EN.SRT",
    "Film.pt-BR.vtt",
    "Film.en.forced.srt",
    "Film.sdh.vtt",
    "Film.hi.srt",
    // None of its own.
    "Film.default.srt",
    "Film.english.srt",
    "Film.2.srt",
    "Film.en.txt",
    "Film 2.en.srt",
  ];
  const subtitlesOf = subtitlesAmong(names.map((name) => ({ name, uri: `content://${name}` })));
  const found = subtitlesOf("Film.mkv").map(({ id, label, language, detail, forced }) => [
    id,
    label,
    language,
    detail,
    forced,
  ]);
  // Sorted by name. A lone "hi" is read as a language, a lone "sdh" as a flag, so the latter has
  // no language and its file name serves as the label.
  expect(found).toEqual([
    ["Film.en.forced.srt", "English", "en", "SRT · FORCED", true],
    ["film.EN.SRT", "English", "EN", "SRT", undefined],
    ["Film.hi.srt", "Hindi", "hi", "SRT", undefined],
    ["Film.pt-BR.vtt", expect.stringMatching(/^Portuguese/), "pt-BR", "VTT", undefined],
    ["Film.sdh.vtt", "Film.sdh.vtt", undefined, "VTT · SDH", undefined],
    ["Film.srt", "Film.srt", undefined, "SRT", undefined],
  ]);
  expect(subtitlesOf("Film 2.mp4").map(({ id }) => id)).toEqual(["Film 2.en.srt"]);
});

// One bad sequence turns down UTF-8 for the whole file. Without a UTF-16 mark each byte is then a
// character of its own, so e2 82 becomes "â‚".
test.each([
  ["UTF-8 in all its lengths", [0x61, 0xc3, 0xa9, 0xe2, 0x82, 0xac, 0xf0, 0x9f, 0x8e, 0xac], "aé€🎬"],
  ["the older writing of Windows", [0x80, 0x20, 0xe9, 0x81], "€ é\u0081"],
  ["UTF-8 that breaks off, which is none", [0x61, 0xe2, 0x82], "aâ‚"],
  ["a slash in disguise", [0xc0, 0xaf], "À¯"],
  ["UTF-16, as Notepad writes it", [0xff, 0xfe, 0xe9, 0x00, 0x3c, 0xd8, 0xac, 0xdf], "\ufeffé🎬"],
  ["UTF-16 the other way round, cut off", [0xfe, 0xff, 0x00, 0xe9, 0x20], "\ufeffé"],
  ["half of a pair", [0xed, 0xa0, 0x80], "í\u00a0€"],
])("bytes are read as %s", (_, bytes, text) => {
  expect(decodeSubtitleBytes(Uint8Array.from(bytes))).toBe(text);
});

test("a long file arrives whole, through Base64 with line ends", () => {
  // 15 units a line make 75,000, more than one call of String.fromCharCode is given, so the text
  // is joined from ten pieces.
  const text = "Où est-ce ? 🎬\n".repeat(5000);
  const base64 = Buffer.from(text).toString("base64").replace(/.{76}/g, "$&\r\n");
  expect(decodeSubtitleBytes(fromBase64(base64))).toBe(text);
});
