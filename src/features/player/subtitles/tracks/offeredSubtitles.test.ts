/*
 * Checks which subtitles a playback offers and how they are labelled. The first place that has any
 * wins, out of the download, the streamed tracks and the server's own, and files beside the video
 * are added to it. The builders fill in defaults that a test changes in part, and the compared
 * fields are picked by one helper.
 */
import { expect, test } from "vitest";
import type { Playback } from "../../../../source/contract/playback";
import type { StreamedSubtitleTrack } from "../../../../source/contract/subtitles";
import { offeredSubtitles, savedSubtitleIndex } from "./offeredSubtitles";

const playback = (changes: Partial<Playback> = {}): Playback => ({
  url: "",
  poster: "",
  audioTracks: [],
  subtitles: [
    { id: "2", label: "English - SRT", language: "eng", detail: "SRT", isForced: false, isDefault: true, url: "/2" },
  ],
  ...changes,
});

const track = (changes: Partial<StreamedSubtitleTrack>): StreamedSubtitleTrack => ({
  id: "e3",
  index: 3,
  language: "eng",
  codec: "subrip",
  supported: true,
  ...changes,
});

const shown = (offered: ReturnType<typeof offeredSubtitles>) =>
  offered.map(({ id, index, label, detail }) => [id, index, label, detail]);

test("streamed tracks take the place of the server's, and say where they come from", () => {
  // A title that differs from the language's name only in case isn't repeated, so the label is no
  // "English · ENGLISH".
  const offered = offeredSubtitles(playback(), [
    track({ title: "ENGLISH" }),
    track({ id: "e4", index: 4, title: "Signs", isForced: true, codec: "ass" }),
    track({ id: "x5", index: 5, language: "pob", source: "external", kind: "image" }),
    track({ id: "o1", index: null, language: "", codec: undefined, source: "addon" }),
    track({ id: "e6", supported: false }),
  ]);
  // Parts of the detail that are missing drop out, which leaves "ONLINE" alone for a track without
  // codec. The unsupported e6 is filtered out.
  expect(shown(offered)).toEqual([
    ["svc:e3", 3, "English", "IN FILE · SUBRIP"],
    ["svc:e4", 4, "English · Signs", "IN FILE · ASS · FORCED"],
    ["svc:x5", 5, "Portuguese (Brazil)", "EXTERNAL · IMAGE"],
    ["svc:o1", null, "Unknown", "ONLINE"],
  ]);
});

test("without any that can be streamed, the server's own stay", () => {
  // Unsupported tracks are dropped before the places are compared, so the streamed list counts as
  // empty and doesn't hide the server's. The index 2 is read from an id that is all digits.
  const offered = offeredSubtitles(playback(), [track({ supported: false })]);
  expect(shown(offered)).toEqual([["2", 2, "English - SRT", "SRT"]]);
});

test("a download shows what was saved with it, and a file of the device what lies beside it", () => {
  const saved = playback({
    subtitles: [],
    offlineSubtitles: { downloadId: "d", tracks: [{ id: "e3", label: "", language: "fre", detail: "SAVED · TEXT" }] },
  });
  // The empty label falls back on the language's name, and the index comes from the saved id,
  // before the prefix is put on.
  expect(shown(offeredSubtitles(saved, []))).toEqual([["off:e3", 3, "French", "SAVED · TEXT"]]);
  const file = playback({
    subtitles: [],
    sideSubtitles: [{ id: "film.en.srt", label: "English", detail: "SRT", forced: true, uri: "file:film.en.srt" }],
  });
  expect(shown(offeredSubtitles(file, []))).toEqual([["side:film.en.srt", null, "English", "SRT"]]);
});

// The whole id has to match: another letter, no digits, or something after the digits gives null.
test.each([
  ["e12", 12],
  ["x3", 3],
  ["t3", null],
  ["e", null],
  ["e3a", null],
])("the saved track %s has the server's number %s", (id, index) => {
  expect(savedSubtitleIndex(id)).toBe(index);
});
