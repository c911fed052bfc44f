/**
 * Pads 4 to "04" and leaves 112 whole.
 */
const twoDigits = (value: number) => String(value).padStart(2, "0");

/** "S01 · E04" */
export const episodeCode = (seasonNumber: number, number: number) =>
  `S${twoDigits(seasonNumber)} · E${twoDigits(number)}`;
