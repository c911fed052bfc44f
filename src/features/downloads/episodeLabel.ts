import { twoDigits } from "../../lib/twoDigits";

/** "S01 · E03 · Pilot". Episodes of a daily show have no number. */
export const episodeLabel = (seasonNumber: number, episodeNumber: number, name: string) =>
  [`S${twoDigits(seasonNumber)}`, episodeNumber && `E${twoDigits(episodeNumber)}`, name].filter(Boolean).join(" · ");
