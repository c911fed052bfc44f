import { twoDigits } from "../../lib/twoDigits";

/** "S01 · E03 · Pilot" */
export const episodeLabel = (seasonNumber: number, episodeNumber: number, name: string) =>
  `S${twoDigits(seasonNumber)} · E${twoDigits(episodeNumber)} · ${name}`;
