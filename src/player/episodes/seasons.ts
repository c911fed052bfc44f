import type { Episode, Season, Title } from "../../source/contract/titles";

export const findSeason = ({ seasons }: Title, episode: Episode | undefined): Season | undefined => {
  if (!episode) return undefined;
  const { seasonId, seasonNumber = 1 } = episode;
  return seasons.find(({ id }) => id === seasonId) ?? seasons.find(({ number }) => number === seasonNumber);
};

/** Specials follow no season. */
export const nextSeason = ({ seasons }: Title, current: Season | undefined): Season | undefined =>
  seasons.filter(({ number }) => number > (current?.number ?? 0)).sort((a, b) => a.number - b.number)[0];
