import { seasonOfEpisode } from "../../../../cards/titleRules";
import type { Episode, Season } from "../../../../source/contract/titles";

/** The season that an episode belongs to; the first regular one without an episode, or when it has none of these. */
export const seasonOf = (seasons: Season[], episode: Episode | undefined): Season | undefined =>
  (episode && seasonOfEpisode({ seasons }, episode)) ?? seasons.find(({ number }) => number === 1) ?? seasons[0];
