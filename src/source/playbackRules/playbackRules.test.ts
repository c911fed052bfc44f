/*
 * Checks the rules that settle how a playback starts and is described: quality, languages,
 * subtitles, preview pictures, cast receivers and reported positions. Tables feed plain values to
 * the functions, so no server or player takes part. The store of reported positions holds state
 * and is created inside its own test. The `subtitles` list is shared by two tests, which only read
 * it.
 */
import { expect, test } from "vitest";
import type { StreamingQuality } from "../contract/settings";
import { castProfileFor } from "./castProfileFor";
import { createReportedPositions } from "./createReportedPositions";
import { languageName, languagesFor, normalizeLanguageToken } from "./languages";
import { pickSubtitle, type SubtitleWishes } from "./pickSubtitle";
import { playingAsLine, playingAsReasons } from "./playingAs";
import {
  accountQualityChoices,
  capApplies,
  type QualityWishes,
  qualityLockedByAdmin,
  resolveStreamingQuality,
} from "./quality";
import { trickplayCell } from "./trickplayCell";

// Without a binding lock the first wish that is a known quality wins, in the order device,
// account, admin. In the fourth row "8" and "" are both refused, so the admin's "4" is reached.
test.each<[QualityWishes, StreamingQuality]>([
  [{ device: "6", account: "10", adminDefault: "20" }, "6"],
  [{ device: "6", account: "10", adminDefault: "20", locked: true }, "20"],
  [{ device: "6", adminDefault: "huge", locked: true }, "6"], // a lock to nothing locks nothing
  [{ device: "8", account: "", adminDefault: "4" }, "4"],
  [{ account: "" }, "auto"],
])("of the wishes %o the quality is %s", (wishes, quality) => {
  expect(resolveStreamingQuality(wishes)).toBe(quality);
});

// A cap of 10 allows 10 × 1,000,000 bits per second, and a source of exactly that rate passes. A
// rate of 0 counts as unknown, like undefined. "original" and "auto" are no numbers, so they give
// no cap and lower nothing.
test.each<[StreamingQuality, number | undefined, boolean]>([
  ["10", 10_000_000, false],
  ["10", 12_000_000, true],
  ["10", undefined, true],
  ["10", 0, true],
  ["original", 90_000_000, false],
  ["auto", undefined, false],
])("%s lowers a source of %s bits per second: %s", (quality, bitrate, lowers) => {
  expect(capApplies(quality, bitrate)).toBe(lowers);
});

test("an account may leave the quality to the server", () => {
  const [first, ...others] = accountQualityChoices("10");
  expect(first).toMatchObject({ value: "", label: "Server default (10 Mbps)" });
  // The rest are STREAMING_QUALITIES as they stand, so a quality added or removed there changes
  // this count.
  expect(others).toHaveLength(7);
  expect(accountQualityChoices()[0]?.label).toBe("Default (Auto)");
  const locks = { playback: true, subtitles: false, mediaBar: false, integrations: false };
  expect(qualityLockedByAdmin(locks)).toBe(false);
  expect(qualityLockedByAdmin({ ...locks, streamingQualityDefault: "4" })).toBe(true);
});

// The phrases follow the order of the words in videoReason, then come the audio and the cap. Of a
// container list such as "mkv,webm" only the first name is shown.
test.each([
  ["direct", { videoReason: "direct" }, "Direct play"],
  [
    "remux",
    { videoReason: "container,browser-hevc", container: "mkv,webm" },
    "Remux: container (MKV), HEVC kept as it is",
  ],
  ["transcode", { videoReason: "browser-hevc", capMbps: 6 }, "Transcode: 6 Mbps cap"], // nothing is kept under a cap
  [
    "transcode",
    { videoReason: "video-codec,bit-depth,hdr", codec: "hevc", audioConverted: true, audioCodec: "dts" },
    "Transcode: video codec (HEVC), 10-bit video, HDR, audio (DTS)",
  ],
] as const)("a stream that is %s because of %o", (method, facts, line) => {
  // The facts are spread last, so that a row can override the two defaults.
  const reasons = playingAsReasons({ audioConverted: false, audioTrack: false, ...facts });
  expect(playingAsLine({ method, reasons })).toBe(line);
});

// Whatever follows the first "-" or "_" is cut before the lookup. "constructor" has to stay
// unknown: the tables are Maps, whereas a plain object would find an inherited property under that
// word.
test.each([
  ["pt-BR", "pt", "Portuguese"],
  ["por", "pt", "Portuguese"],
  ["en_US", "en", "English"],
  [" Japanese ", "ja", "Japanese"],
  ["nob", "no", "Norwegian"],
  ["nb", "nb", "Norwegian Bokmål"],
  ["Klingon", "klingon", undefined],
  ["constructor", "constructor", undefined],
  [undefined, "", undefined],
])("%s is compared as %o and shown as %s", (language, token, name) => {
  expect(normalizeLanguageToken(language)).toBe(token);
  expect(languageName(language)).toBe(name);
});

test("anime is heard in Japanese, unless the user says otherwise", () => {
  const settings = { audioLanguage: "German", subtitleLanguage: "English" };
  expect(languagesFor(settings, false).audioLanguage).toBe("German");
  expect(languagesFor(settings, true)).toEqual({ audioLanguage: "Japanese", subtitleLanguage: "English" });
  // An empty anime wish isn't a missing one: the Japanese default fills in only for undefined, and
  // "" passes on to the general audio language.
  expect(languagesFor({ ...settings, animeAudioLanguage: "" }, true).audioLanguage).toBe("German");
});

/**
 * "full" stands before "default" on purpose: only the isDefault flag, not the order, can make
 * "default" win.
 */
const subtitles = [
  { id: "forced", language: "eng", isForced: true },
  { id: "full", language: "eng" },
  { id: "default", language: "en", isDefault: true },
  { id: "french", language: "fre" },
];

// Without a mode, full subtitles need a known audio language that differs from the wanted one;
// otherwise only a forced track is left, and French has none. "always" skips that comparison.
// German finds nothing even then, since each track here tells another language.
test.each<[SubtitleWishes, string | undefined]>([
  [{ subtitleLanguage: "English", audioLanguage: "jpn" }, "default"],
  [{ subtitleLanguage: "English", audioLanguage: "eng" }, "forced"],
  [{ subtitleLanguage: "English", audioLanguage: "und" }, "forced"],
  [{ subtitleLanguage: "French", audioLanguage: "fre" }, undefined],
  [{ mode: "always", subtitleLanguage: "French", audioLanguage: "fre" }, "french"],
  [{ mode: "always" }, "default"],
  [{ mode: "off", subtitleLanguage: "English", audioLanguage: "jpn" }, undefined],
  [{ mode: "always", subtitleLanguage: "German" }, undefined],
])("for %o the subtitles are %s", (wishes, id) => {
  expect(pickSubtitle(subtitles, wishes)?.id).toBe(id);
});

test("subtitles that don't tell their language are better than none", () => {
  const untold = { id: "untold", language: "und" };
  const wishes = { subtitleLanguage: "English", audioLanguage: "jpn" };
  expect(pickSubtitle([{ id: "french", language: "fre" }, untold], wishes)).toBe(untold);
  // The untold track comes first here and still loses, because it is considered only when no track
  // is in the wanted language.
  expect(pickSubtitle([untold, ...subtitles], wishes)?.id).toBe("default");
});

// Second 125 is 12.5 intervals of 10 s, so picture 12: column 2 and row 2 of a 5 × 5 sheet, at 320
// and 180. Second 9000 is held to the last picture, 59, which is place 9 on sheet 2: column 4, row
// 1.
test.each([
  [0, { tile: 0, x: 0, y: 0, thumb: 0 }],
  [125, { tile: 0, x: 320, y: 180, thumb: 12 }],
  [-5, { tile: 0, x: 0, y: 0, thumb: 0 }],
  [9000, { tile: 2, x: 640, y: 90, thumb: 59 }],
])("the picture for second %d", (seconds, cell) => {
  const layout = { width: 160, height: 90, columns: 5, rows: 5, count: 60, intervalMs: 10_000 };
  expect(trickplayCell(layout, seconds)).toEqual(cell);
});

test.each([
  ["", ["h264"], 1920, 1920],
  ["Chromecast HD", ["h264", "hevc"], 1920, 1920],
  ["Chromecast Ultra", ["h264", "hevc"], 3840, 1920],
  ["Google TV Streamer", ["h264", "hevc"], 3840, 3840],
])("the receiver %o plays %o up to a width of %d, and H.264 up to %d", (model, videoCodecs, maxWidth, h264MaxWidth) => {
  expect(castProfileFor(model)).toMatchObject({ videoCodecs, maxWidth, h264MaxWidth });
});

test("a reported position is let go by account, title and episode", () => {
  const positions = createReportedPositions();
  // Both share a server, so only the user id keeps their positions apart.
  const [ana, ben] = [
    { server: "media.example", userId: "ana" },
    { server: "media.example", userId: "ben" },
  ];
  const item = { titleId: "show", episodeId: "e1" };
  positions.rememberReportedPosition(ana, item, 90);
  positions.rememberReportedPosition(ben, item, 5);
  expect(positions.newerReportedPosition(ana, item)).toBe(90);
  expect(positions.newerReportedPosition(null, item)).toBeUndefined();

  // Neither call may remove anything: the first names no title, the second another episode. A
  // title alone, as below, lets go of its episodes too.
  positions.forgetReportedPositions(ana, {});
  positions.forgetReportedPositions(ana, { titleId: "show", episodeId: "e2" });
  expect(positions.newerReportedPosition(ana, item)).toBe(90);
  positions.forgetReportedPositions(ana, { titleId: "show" });
  expect(positions.newerReportedPosition(ana, item)).toBeUndefined();
  expect(positions.newerReportedPosition(ben, item)).toBe(5);
});
