/*
 * Words the kind of a release group for its chip; more than one episode makes it a season drop.
 */
import type { ReleaseGroup } from "../releases/groupReleases";

/** "EPISODE", "SEASON DROP", "ANIME EP" */
export const kindLabel = ({ kind, episodes, anime }: Pick<ReleaseGroup, "kind" | "episodes" | "anime">) => {
  const episode = anime ? "EP" : "EPISODE";
  const label = { movie: "MOVIE", series: "NEW SHOW", episode: episodes > 1 ? "SEASON DROP" : episode }[kind];
  return anime ? `ANIME ${label}` : label;
};
