import type { Episode } from "../../../source/contract/titles";
import { isSameEpisode } from "../../../source/isSameEpisode";

/** What follows an episode in its season. Of a show that is held twice, the same copy goes on. */
export const episodeAfter = (season: readonly Episode[], episode: Episode): Episode | undefined => {
  const at = season.findLastIndex((listed) => isSameEpisode(listed, episode));
  const next = at < 0 ? undefined : season[at + 1];
  if (!next) return undefined;
  return season.find((listed) => isSameEpisode(listed, next) && listed.seasonId === episode.seasonId) ?? next;
};
