import type { JellyfinItem } from "../../jellyfin/items";
import { withKnown } from "../../lib/withKnown";
import type { Episode, Progress, Season, Title } from "../../source/contract/titles";
import { mapEpisode } from "../mapping/mapEpisode";
import type { Pictures } from "../mapping/pictures";
import { progressOf } from "../mapping/userData";

/** Where the user goes on in a series: an episode, and the place within it. */
export type NextUp = { episode: Episode; progress?: Progress };

export const toNextUp = (item: JellyfinItem, pictures: Pictures): NextUp => ({
  episode: mapEpisode(item, pictures),
  progress: progressOf(item),
});

/** The season that a series opens with. */
export const focusSeason = (seasons: readonly Season[], nextUp?: NextUp | null) =>
  seasons.find((season) => season.id === nextUp?.episode.seasonId) ??
  seasons.find((season) => season.number === 1) ??
  seasons[0];

/** Seasons as they were just read, with the episodes held so far. No seasons at all are most likely a failed read. */
export const withSeasons = (title: Title, seasons: readonly Season[]): Title => {
  if (seasons.length === 0) return title;
  const held = new Map(title.seasons.map((season) => [season.id, season.episodes]));
  return { ...title, seasons: seasons.map((season) => ({ ...season, episodes: held.get(season.id) ?? [] })) };
};

/** Again, no episodes don't take the place of some. */
export const withEpisodes = (title: Title, seasonId: string, episodes: Episode[]): Title =>
  episodes.length === 0
    ? title
    : { ...title, seasons: title.seasons.map((season) => (season.id === seasonId ? { ...season, episodes } : season)) };

/**
 * `nextUp` is null for a series without a next episode, which goes on with its first one, and undefined when that
 * couldn't be read.
 */
export const withNextUp = (title: Title, nextUp: NextUp | null | undefined, first?: Episode): Title => {
  const { progress, ...others } = title;
  const held = title.nextEpisode;
  const nextEpisode = nextUp ? nextUp.episode : nextUp === null ? (first ?? held) : (held ?? first);
  return withKnown<Title>(others, { nextEpisode, progress: nextUp === undefined ? progress : nextUp?.progress });
};

export const episodesOf = (title: Title | null | undefined, seasonId: string): Episode[] =>
  title?.seasons.find((season) => season.id === seasonId)?.episodes ?? [];
