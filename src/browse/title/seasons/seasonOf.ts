import type { Episode, Season } from "../../../source/contract/titles";

type InSeason = Pick<Episode, "seasonId" | "seasonNumber">;

/** The season that an episode belongs to; the first regular one without an episode, or when it has none of these. */
export const seasonOf = (seasons: readonly Season[], episode: InSeason | undefined): Season | undefined =>
  seasons.find(({ id }) => id === episode?.seasonId) ??
  seasons.find(({ number }) => number === (episode?.seasonNumber ?? 1)) ??
  seasons.find(({ number }) => number === 1) ??
  seasons[0];
