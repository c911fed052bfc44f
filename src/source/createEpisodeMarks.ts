import { steadyNow } from "../lib/steadyNow";
import type { Episode, Title } from "./contract/titles";
import type { Caches } from "./createCaches";

/** For how long an older answer of the server may still contradict a mark. */
const MARK_MS = 120_000;

type Mark = { at: number; watched: boolean };
type Since = { readonly at: number };

export const holdsEpisode = ({ seasons, nextEpisode }: Title, id: string) =>
  nextEpisode?.id === id || seasons.some(({ episodes }) => episodes.some((episode) => episode.id === id));

/** Episodes that the user has marked, kept above what the server answered before that. */
export const createEpisodeMarks = ({ keep }: Pick<Caches, "keep">) => {
  /** By the id of an episode, or of a series that was marked as a whole. */
  const marks = keep(new Map<string, Mark>());

  const latest = (seriesId: string, episodeId: string) => {
    const [ofSeries, own] = [marks.get(seriesId), marks.get(episodeId)];
    return ofSeries && (!own || ofSeries.at > own.at) ? ofSeries : own;
  };

  /** Lays marks that were made since over episodes of a series. */
  const markedSince = (seriesId: string, episodes: Episode[], { at }: Since): Episode[] =>
    marks.size === 0
      ? episodes
      : episodes.map((episode) => {
          const mark = latest(seriesId, episode.id);
          return mark && mark.at >= at ? { ...episode, watched: mark.watched } : episode;
        });

  return {
    note(id: string, watched: boolean) {
      const now = steadyNow();
      for (const [other, { at }] of marks) if (now - at > MARK_MS) marks.delete(other);
      marks.set(id, { at: now, watched });
    },

    markedSince,

    titleMarkedSince: (title: Title, since: Since): Title =>
      marks.size === 0 || title.seasons.length === 0
        ? title
        : {
            ...title,
            seasons: title.seasons.map((season) => ({
              ...season,
              episodes: markedSince(title.id, season.episodes, since),
            })),
          },
  };
};
