import type { CatalogGame, GameJob, RomGame } from "../../../source/contract/games";
import { jobBadge } from "../tiles/jobTexts";

/** What is worth knowing of a catalogue game first: that it is here, that it is coming, or where it runs. */
export const catalogBadge = (
  { id, platforms }: Pick<CatalogGame, "id" | "platforms">,
  jobs: readonly GameJob[],
  library: readonly RomGame[],
) => {
  if (library.some(({ igdbId }) => igdbId === id)) return "IN LIBRARY";
  const job = jobs.find(({ igdbId, state }) => igdbId === id && state !== "cancelled");
  if (job) return jobBadge(job);
  if (platforms.length > 1) return `${platforms.length} SYSTEMS`;
  return platforms[0]?.name.toUpperCase() ?? "GAME";
};
