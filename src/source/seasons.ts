import type { Episode, Season, Title } from "./contract/titles";

type Seasons = Pick<Title, "seasons">;

export const seasonOfEpisode = ({ seasons }: Seasons, { seasonId, seasonNumber }: Episode): Season | undefined =>
  seasons.find(({ id }) => id === seasonId) ?? seasons.find(({ number }) => number === seasonNumber);

/** Where a special stands among the episodes of a season, it goes on with those. */
export const seasonAround = (title: Seasons, episode: Episode): Season | undefined =>
  title.seasons.find(({ number }) => number === episode.airsInSeason) ?? seasonOfEpisode(title, episode);

/** The season that a page opens with: that of the next episode, or the first. Specials come only where there is no other. */
export const openingSeason = (title: Seasons, episode?: Episode | null): Season | undefined =>
  (episode && seasonAround(title, episode)) ?? title.seasons.find(({ number }) => number > 0) ?? title.seasons[0];
