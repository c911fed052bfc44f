/*
 * Finds out which provider a loosely worded source means, and thins a list of ratings to one for
 * each provider. Both rest on the same lookup, which strips the source to plain letters and digits
 * and searches it for the names in the table. A source without a match is "other" as a key, but
 * keeps an identity of its own when ratings are thinned.
 */
import { textOf } from "../../lib/valueReaders";

/** A rating as services word it: "Internet Movie Database", "8.1/10". */
export type ExternalRating = { source: string; value: string };

/**
 * The order decides twice: the first match wins, and the position is the rank. "Rotten Tomatoes
 * (via IMDb)" holds two names and counts as the first. Names must be lowercase letters and digits,
 * or they can't match.
 */
const PROVIDERS = [
  { key: "rottentomatoes", label: "Rotten Tomatoes", names: ["rottentomato", "tomatometer"] },
  { key: "imdb", label: "IMDb", names: ["imdb", "internetmoviedatabase"] },
  { key: "tmdb", label: "TMDB", names: ["tmdb", "themoviedatabase"] },
  { key: "metacritic", label: "Metacritic", names: ["metacritic"] },
  { key: "jellyfin", label: "Jellyfin", names: ["jellyfin"] },
] as const;

type RatingProviderKey = (typeof PROVIDERS)[number]["key"] | "other";

const normalizeRatingProviderSource = (source: string) => source.toLowerCase().replace(/[^a-z0-9]/g, "");

export const getRatingProviderKey = (source: string): RatingProviderKey => providerOf(source)?.key ?? "other";

/** "0", "0.0/10", but not "0%": critics can be of one mind. */
const NO_VOTES = /^0+([.,]0+)?(\/\d+)?$/;

/** One rating of each provider, the best known provider first. */
export const dedupeRatings = (ratings: readonly (Partial<ExternalRating> | null)[]): ExternalRating[] => {
  const kept = new Map<string, ExternalRating & { rank: number }>();
  for (const rating of ratings) {
    const source = textOf(rating?.source)?.trim();
    const value = textOf(rating?.value)?.trim();
    if (!source || !value || NO_VOTES.test(value)) continue;
    const provider = providerOf(source);
    const identity = provider?.key ?? `other:${normalizeRatingProviderSource(source)}`;
    const rank = provider ? PROVIDERS.indexOf(provider) : PROVIDERS.length;
    // The first usable rating stays. Blank values and those without votes were skipped above, so
    // they don't take the place of a later one.
    if (!kept.has(identity)) kept.set(identity, { source: provider?.label ?? source, value, rank });
  }
  // Unknown sources share the last rank, 5, and the stable sort leaves them in the order they
  // came.
  return [...kept.values()].sort((a, b) => a.rank - b.rank).map(({ source, value }) => ({ source, value }));
};

const providerOf = (source: string) => {
  const plain = normalizeRatingProviderSource(source);
  return PROVIDERS.find(({ names }) => names.some((name) => plain.includes(name)));
};
