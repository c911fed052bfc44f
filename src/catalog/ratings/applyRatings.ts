import type { Scores, Title } from "../../source/contract/titles";
import { dedupeRatings, getRatingProviderKey } from "./ratingProviders";

/** Puts the ratings that a title page can show in place of what is known. */
export const applyRatings = (title: Title, ratings: Parameters<typeof dedupeRatings>[0]): Title => {
  const scores: Scores = { ...title.scores };
  for (const { source, value } of dedupeRatings(ratings)) {
    const score = value.split("/", 1)[0]!.trim();
    const provider = getRatingProviderKey(source);
    if (provider === "imdb" || provider === "tmdb") scores[provider] = score;
    if (provider === "rottentomatoes") scores.rottenTomatoes = score.endsWith("%") ? score : `${score}%`;
  }
  return { ...title, scores };
};
