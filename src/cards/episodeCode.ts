import { twoDigits } from "../lib/twoDigits";

/** "S01 · E04" */
export const episodeCode = (seasonNumber: number, number: number) =>
  `S${twoDigits(seasonNumber)} · E${twoDigits(number)}`;
