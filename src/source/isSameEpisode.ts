import type { Episode } from "./contract/titles";

/**
 * Another version of an episode may be listed by an id of its own, and a show that is held twice has each episode twice.
 * They have the same number.
 */
export const isSameEpisode = (one: Episode, other: Episode) =>
  one.id === other.id || (one.number > 0 && one.number === other.number && one.seasonNumber === other.seasonNumber);

/** Whatever stands for an episode in a list. */
export const entryOf = (episodes: readonly Episode[], episode: Episode): Episode | undefined =>
  episodes.find(({ id }) => id === episode.id) ?? episodes.find((listed) => isSameEpisode(listed, episode));
