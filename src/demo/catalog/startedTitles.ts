/*
 * Lists fixed places at which six titles were left, five series and one film, in seconds.
 */
import type { Progress } from "../../source/contract/titles";

/**
 * Knows season 1 alone: ashgrove and 3 give the episodeId ashgrove-s1e3, in the form the episodes
 * helper builds, and the label S1 · E3.
 */
const episode = (seriesId: string, number: number, positionSec: number, durationSec: number): Progress => ({
  positionSec,
  durationSec,
  episodeId: `${seriesId}-s1e${number}`,
  label: `S1 · E${number}`,
});

/** What somebody has begun to watch, by the title's id. */
export const startedTitles: Readonly<Record<string, Progress>> = {
  ashgrove: episode("ashgrove", 3, 2100, 3400),
  redcedar: episode("redcedar", 7, 900, 3200),
  kettlehill: episode("kettlehill", 4, 1700, 2100),
  coldspring: { positionSec: 4480, durationSec: 10140, label: "MOVIE" },
  farreach: episode("farreach", 2, 1180, 3200),
  lanternharbor: episode("lanternharbor", 2, 700, 1440),
};
