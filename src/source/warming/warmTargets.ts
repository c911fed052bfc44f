import type { Home } from "../contract/home";
import type { Title } from "../contract/titles";

/** What a press on Play would start: a film, or an episode of a series. */
export type WarmTarget = { titleId: string; episodeId?: string };

const HOME_CARDS = 3;

/** Null for a series of which no episode is next. */
export const detailsWarmTarget = (titleId: string, episodeId?: string, title?: Title): WarmTarget | null => {
  if (episodeId) return { titleId, episodeId };
  if (!title) return null;
  if (title.kind !== "series") return { titleId: title.id };
  const next = title.progress?.episodeId ?? title.nextEpisode?.id;
  return next ? { titleId: title.id, episodeId: next } : null;
};

/** The title on the banner and the first cards below it. */
export const homeWarmTargets = (home: Home, heroId?: string): WarmTarget[] => [
  ...(heroId ? [{ titleId: heroId }] : []),
  ...(home.rows[0]?.items ?? [])
    .slice(0, HOME_CARDS)
    .map(({ titleId, progress }) => ({ titleId, episodeId: progress?.episodeId })),
];
