import type { JellyfinItem } from "../../jellyfin/items";
import { withKnown } from "../../lib/withKnown";
import type { Episode, Progress, Season, Title } from "../../source/contract/titles";
import { entryOf } from "../../source/isSameEpisode";
import { mapEpisode } from "../mapping/mapEpisode";
import type { Pictures } from "../mapping/pictures";
import { progressOf } from "../mapping/userData";

/** Where the user goes on in a series: an episode, and the place within it. */
export type NextUp = { episode: Episode; progress?: Progress };

export const toNextUp = (item: JellyfinItem, pictures: Pictures): NextUp => ({
  episode: mapEpisode(item, pictures),
  progress: progressOf(item),
});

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

/** The server may name an episode by another version's id, which its season doesn't list. */
const asListed = ({ episode, progress }: NextUp, episodes: readonly Episode[]): NextUp => {
  const { id } = entryOf(episodes, episode) ?? episode;
  return { episode: { ...episode, id }, progress: progress && { ...progress, episodeId: id } };
};

/**
 * `nextUp` is null for a series without a next episode, and undefined when that couldn't be read. Such a series goes on with
 * the first one of its season that wasn't seen, or from the beginning.
 */
export const withNextUp = (title: Title, nextUp: NextUp | null | undefined, season: readonly Episode[] = []): Title => {
  const { progress, ...others } = title;
  const next = nextUp && asListed(nextUp, season);
  const held = title.nextEpisode;
  const first = season.find(({ watched, upcoming }) => !watched && !upcoming) ?? season[0];
  const nextEpisode = next ? next.episode : next === null ? (first ?? held) : (held ?? first);
  return withKnown<Title>(others, { nextEpisode, progress: next === undefined ? progress : next?.progress });
};

export const episodesOf = (title: Title | null | undefined, seasonId: string): Episode[] =>
  title?.seasons.find((season) => season.id === seasonId)?.episodes ?? [];
