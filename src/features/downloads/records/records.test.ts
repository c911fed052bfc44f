/*
 * Checks the pure rules behind download records: ids and file names, size estimates, conversions
 * that were cut short, the order of the queue, file types and the choice of subtitles. Most are
 * tables whose rows sit right at a limit, so a changed constant or comparison shows up here.
 */
import { expect, test } from "vitest";
import type { StreamedSubtitleTrack } from "../../../source/contract/subtitles";
import { record } from "../testing/record";
import { planSubtitleDownloads } from "./planSubtitleDownloads";
import { downloadIdFor, hashKey } from "./recordKeys";
import { estimateDownloadBytes, isCutShort, mimeTypeOf, nextQueuedDownload } from "./recordRules";

test("files of earlier releases are found again: their names come from the address as it was typed", () => {
  // From 5381, times 33 plus the character code gives 177670, 5863208 and 193485963, which is
  // 3772q3 in base 36. Another result would leave files already on devices without their records.
  expect(hashKey("abc")).toBe("3772q3");
  expect(downloadIdFor("https://Media.Example//", "ana", "film")).toBe("https://media.example|ana|film");
});

// For 1080p, (8,000,000 + 192,000) / 8 is 1,024,000 bytes a second; times 3600 s and 0.9 that
// makes 3,317,760,000. A conversion needs a running time, and an original needs a known size, so
// the last two rows give null.
test.each([
  ["1080p", 3600, null, 3_317_760_000],
  ["720p", 3600, null, 2_102_760_000],
  ["1080p", 3600, 1_000_000_000, 1_000_000_000], // never more than what it is made from
  ["720p", 0, 5_000_000, null],
  ["original", 3600, 0, null],
] as const)("%s over %i s, from a file of %s bytes, takes about %s", (quality, seconds, hint, bytes) => {
  expect(estimateDownloadBytes(quality, seconds, hint)).toBe(bytes);
});

// With 3600 s of film the last fragment must start at 3570 s or later, whatever the size. Without
// times, a quarter of the estimated 2,000,000,000 bytes decides, and exactly a quarter still
// passes.
test.each([
  ["a calm film, all there", 100, 3590, false],
  ["a large file that stops halfway", 2_000_000_000, 1800, true],
  ["a file without times, under a quarter", 499_999_999, null, true],
  ["a file without times, of a quarter", 500_000_000, null, false],
])("a conversion counts as cut short by its times: %s", (_what, bytes, lastFragment, expected) => {
  const converted = record({ quality: "720p", resumable: false, estimatedBytes: 2_000_000_000, runtimeSec: 3600 });
  expect(isCutShort(converted, bytes, lastFragment)).toBe(expected);
});

test("the oldest waits no longer than the others", () => {
  // The paused record is the oldest but isn't queued. "first" and "second" are equally old, and
  // then the earlier in the list goes first.
  const records = [
    record({ id: "paused", status: "paused", createdAt: 1 }),
    record({ id: "late", createdAt: 3 }),
    record({ id: "first", createdAt: 2 }),
    record({ id: "second", createdAt: 2 }),
  ];
  expect(nextQueuedDownload(records)?.id).toBe("first");
  expect(nextQueuedDownload([])).toBeUndefined();
});

test.each([
  ["MKV", "video/x-matroska"],
  ["mov,mp4,m4a", "video/mp4"],
  ["avi", "application/octet-stream"],
])("%s is %s", (container, type) => expect(mimeTypeOf(container)).toBe(type));

const track = (id: string, changes: Partial<StreamedSubtitleTrack> = {}): StreamedSubtitleTrack => ({
  id,
  index: 1,
  language: "eng",
  source: "embedded",
  supported: true,
  ...changes,
});

const forced = track("forced", { isForced: true });
const picture = track("picture", { supported: false });
const found = track("found", { source: "addon", score: 2 });
const better = track("better", { source: "addon", score: 9 });
const beside = track("beside", { source: "external" });
const untold = track("untold", { language: "und" });
const german = track("german", { language: "ger", supported: false });

// The columns after the tracks are the wanted languages, whether burning in is allowed, the ids to
// save and the id to burn in. In the last row both tracks could be drawn in, but English is asked
// for first and takes the one place.
test.each<[string, StreamedSubtitleTrack[], string[], boolean, string[], string | undefined]>([
  [
    "one for each language, however it is written",
    [track("a"), track("b")],
    ["en", "eng", "EN"],
    false,
    ["a"],
    undefined,
  ],
  ["the film's own before others", [better, beside, track("own")], ["en"], false, ["own"], undefined],
  ["the best of those found online", [forced, found, better], ["en"], false, ["better"], undefined],
  ["one that tells no language, where nothing else would do", [untold], ["en"], false, ["untold"], undefined],
  ["none that can't be saved", [picture], ["en"], false, [], undefined],
  ["one at most is drawn into the picture", [picture, german], ["en", "de"], true, [], "picture"],
])("subtitles to save: %s", (_what, tracks, wanted, allowBurnIn, saved, burned) => {
  const plan = planSubtitleDownloads(tracks, wanted, allowBurnIn);
  expect([plan.save.map(({ id }) => id), plan.burnIn?.id]).toEqual([saved, burned]);
});
