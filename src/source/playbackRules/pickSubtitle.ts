import type { SubtitleMode } from "../contract/settings";
import { normalizeLanguageToken } from "./languages";

type SubtitleCandidate = { id: string; language?: string; isForced?: boolean; isDefault?: boolean };

export type SubtitleWishes = { mode?: SubtitleMode; subtitleLanguage?: string; audioLanguage?: string };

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
  const pool = candidates.filter(({ language }) => !wanted || normalizeLanguageToken(language) === wanted);
  const forced = pool.find(({ isForced }) => isForced);
  const full = pool.filter(({ isForced }) => !isForced);

  const isForeign = wanted && spoken && spoken !== "und" && spoken !== wanted;
  if (mode !== "always" && !isForeign) return forced;
  return full.find(({ isDefault }) => isDefault) ?? full[0] ?? forced;
};
