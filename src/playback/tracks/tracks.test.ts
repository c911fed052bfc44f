/*
 * Checks which track is chosen when names are the main thing that tells tracks apart: subtitles
 * for a cast, and sounds by language or by audio description. Each row's names become the streams
 * of a made-up source, which pass through subtitlesOf or soundsOf before the choice, so both steps
 * are tested together. A stream's place in the list is its Index, and that is the answer a row
 * expects.
 */
import { expect, test } from "vitest";
import { castSubtitleChoice } from "./castSubtitleChoice";
import { chooseAudio } from "./chooseAudio";
import { soundsOf, subtitlesOf } from "./toTracks";

/**
 * The first stream is the default, so a row that expects another place shows a choice made against
 * the default.
 */
const sourceOf = (Type: string, names: readonly string[], Language?: string) => ({
  Id: "film",
  MediaStreams: names.map((Title, Index) => ({
    Type,
    Index,
    Title,
    DisplayTitle: `${Title} - ASS`,
    Language,
    Codec: "ass",
    IsDefault: Index === 0,
  })),
});

test.each([
  ["jpn", ["Signs & Songs - English", "Full Subtitles - English"], "1"],
  ["jpn", ["English (Forced)", "English [SDH]", "English"], "2"],
  ["jpn", ["Signs", "Full (Signs + Dialogue)"], "1"],
  ["jpn", ["Signs & Songs"], "0"],
  ["eng", ["Full Subtitles", "Signs & Songs"], "1"],
])("over sound in %s, of the English subtitles %j number %s is chosen", (audioLanguage, names, id) => {
  const streams = subtitlesOf(sourceOf("Subtitle", names, "eng"));
  expect(castSubtitleChoice(streams, { subtitleLanguage: "English", audioLanguage }).textTrackId).toBe(id);
});

test.each([
  [["English", "Japanese 5.1"], 1],
  [["eng 2.0", "jpn 5.1"], 1],
  [["Stereo", "Surround 5.1"], 0],
])("of sounds without a language, %j, Japanese is number %i", (names, index) => {
  // "und" is the code for an undetermined language, which leaves the names to decide: "jpn 5.1"
  // wins at place 1, while "Stereo" and "Surround 5.1" tell nothing and place 0 stays.
  const sounds = soundsOf(sourceOf("Audio", names, "und"));
  expect(chooseAudio(sounds, { language: "Japanese" }).chosen?.Index).toBe(index);
});

test.each([
  [["English", "English - Audio Description"], "eng", 1],
  [["Deutsch AD", "Deutsch"], "ger", 0],
  [["English", "English - Audio Description"], undefined, 0],
])("of %j, who needs the description in %s hears number %i", (names, describedIn, index) => {
  // Without a described language the sounds are still tagged "eng", so the last row has a
  // description on offer that nobody asked for.
  const sounds = soundsOf(sourceOf("Audio", names, describedIn ?? "eng"));
  expect(chooseAudio(sounds, { language: "", describedIn }).chosen?.Index).toBe(index);
});
