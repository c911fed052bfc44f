/**
 * Turns the home rows that a client sends into named library queries, which the caller runs to
 * fill them. A row may stand for several catalogues.
 */
type Query = Record<string, string | number>;

/**
 * Reads latest, declared below: that works because the first call comes from ROWS, after it has
 * its value.
 */
const films = (sortBy: string, limit: number): Query => ({ includeItemTypes: "Movie", sortBy, ...latest, limit });
const series = (sortBy: string, limit: number): Query => ({ includeItemTypes: "Series", sortBy, ...latest, limit });
const latest = { sortOrder: "Descending" };

/** The catalogues behind each row of the home screen that the plugin knows how to fill. */
const ROWS: Readonly<Record<string, Readonly<Record<string, Query>>>> = {
  trendingNow: { trendingMovies: films("CriticRating", 12), trendingShows: series("CriticRating", 12) },
  top10Movies: { top10Movies: films("CommunityRating", 10) },
  top10Shows: { top10Shows: series("CommunityRating", 10) },
  latestNetflixShows: { latestNetflixShows: series("PremiereDate", 8) },
};

export const discoveryCatalogs = (homeRows: unknown): [name: string, query: Query][] => {
  const rows = Array.isArray(homeRows) ? (homeRows as { id?: string; enabled?: boolean }[]) : [];
  // Disabled rows and unknown ids add nothing; an enabled "trendingNow" adds two pairs.
  return rows.flatMap(({ id, enabled }) => (enabled ? Object.entries(ROWS[id ?? ""] ?? {}) : []));
};
