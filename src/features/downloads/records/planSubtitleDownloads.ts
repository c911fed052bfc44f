/*
 * Goes through the wanted languages in order and collects the tracks to save. Where a language has
 * none that can be saved, it may name one embedded track to burn in.
 */
import { unique } from "../../../lib/lists";
import type { StreamedSubtitleTrack } from "../../../source/contract/subtitles";
import { normalizeLanguageToken } from "../../../source/playbackRules/languages";
import { tracksIn } from "../../../source/playbackRules/pickSubtitle";

type SubtitlePlan = { save: StreamedSubtitleTrack[]; burnIn?: StreamedSubtitleTrack };

/** Chooses one track for each wanted language, and at most one of all that has to be drawn into the picture. */
export const planSubtitleDownloads = (
  tracks: readonly StreamedSubtitleTrack[],
  wanted: readonly string[],
  allowBurnIn: boolean,
): SubtitlePlan => {
  const plan: SubtitlePlan = { save: [] };
  for (const language of unique(wanted.map(normalizeLanguageToken).filter(Boolean))) {
    const candidates = tracksIn(tracks, language);
    const pick = pickUsable(candidates.filter(({ supported, isForced }) => supported && !isForced));
    // The same track can answer for two languages, so it is kept once.
    if (pick) plan.save = unique([...plan.save, pick]);
    else if (allowBurnIn) {
      // The first language that needs it wins; later ones leave the choice alone.
      plan.burnIn ??= candidates.find(({ source, supported }) => source === "embedded" && !supported);
    }
  }
  return plan;
};

const pickUsable = (tracks: readonly StreamedSubtitleTrack[]) => {
  const ofSource = (wanted: StreamedSubtitleTrack["source"]) => tracks.filter(({ source }) => source === wanted);
  const [bestFound] = ofSource("addon").sort((a, b) => (b.score ?? 0) - (a.score ?? 0));
  // The file's own tracks come first, then external ones, then the addon's with the highest score,
  // where a missing score counts as 0.
  return ofSource("embedded")[0] ?? ofSource("external")[0] ?? bestFound;
};
