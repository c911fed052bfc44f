import type { SubtitleMode } from "../contract/settings";
import { normalizeLanguageToken } from "./languages";
import { tellsLanguage } from "./namedTracks";

type SubtitleCandidate = { id: string; language?: string; isForced?: boolean; isDefault?: boolean };

export type SubtitleWishes = { mode?: SubtitleMode; subtitleLanguage?: string; audioLanguage?: string };

/** The tracks in a language, or else those that don't tell theirs. */
export const tracksIn = <Track extends { language?: string }>(tracks: readonly Track[], language: string): Track[] => {
  const inIt = tracks.filter((track) => normalizeLanguageToken(track.language) === language);
  return inIt.length > 0 ? inIt : tracks.filter((track) => !tellsLanguage(track.language));
};

/**
 * The subtitles that are on when a playback starts. Forced ones translate only what the audio says in another language.
 */
export const pickSubtitle = <Candidate extends SubtitleCandidate>(
  candidates: readonly Candidate[],
  { mode = "foreign", subtitleLanguage, audioLanguage }: SubtitleWishes,
): Candidate | undefined => {
  if (mode === "off") return undefined;
  const wanted = normalizeLanguageToken(subtitleLanguage);
  const spoken = normalizeLanguageToken(audioLanguage);
  const pool = wanted ? tracksIn(candidates, wanted) : candidates;
  const forced = pool.find(({ isForced }) => isForced);
  const full = pool.filter(({ isForced }) => !isForced);

  const isForeign = wanted && spoken && spoken !== "und" && spoken !== wanted;
  if (mode !== "always" && !isForeign) return forced;
  return full.find(({ isDefault }) => isDefault) ?? full[0] ?? forced;
};
