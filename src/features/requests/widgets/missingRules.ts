import type { MissingEpisode } from "../../../source/contract/requests";
import type { Season } from "../../../source/contract/titles";

/** Those of the season on show, and of every season that the library has nothing of. */
export const missingBeside = (
  episodes: readonly MissingEpisode[],
  seasonNumber: number,
  seasons: readonly Pick<Season, "number">[],
) => {
  const others = new Set(seasons.map(({ number }) => number).filter((number) => number !== seasonNumber));
  return episodes
    .filter(({ season }) => !others.has(season))
    .sort((a, b) => a.season - b.season || a.episode - b.episode);
};

export const airingNote = ({ aired, airDate }: Pick<MissingEpisode, "aired" | "airDate">) => {
  if (aired) return "AIRED";
  return airDate ? `AIRS ${airDate}` : "NOT AIRED";
};
