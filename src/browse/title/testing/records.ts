/*
 * Builds episodes, seasons and versions for tests, with defaults that a test overrides through
 * `more`.
 */
import type { Episode, Season, Version } from "../../../source/contract/titles";

export const episode = (number: number, more: Partial<Episode> = {}): Episode => {
  // Read up front so that the ids follow it: episode(3, { seasonNumber: 2 }) becomes "s2e3" in
  // season "s2".
  const { seasonNumber = 1 } = more;
  return {
    id: `s${seasonNumber}e${number}`,
    seriesId: "show",
    seasonId: `s${seasonNumber}`,
    seasonNumber,
    number,
    name: `Part ${number}`,
    runtimeMin: 40,
    overview: "",
    still: "",
    watched: false,
    favorite: false,
    ...more,
  };
};

/**
 * Its id has the form that episodes use as seasonId, so equal numbers match.
 */
export const season = (number: number, episodes: Episode[]): Season => ({
  id: `s${number}`,
  number,
  name: number === 0 ? "Specials" : `Season ${number}`,
  image: "",
  episodes,
});

/**
 * The id doubles as the release name.
 */
export const version = (id: string, more: Partial<Version> = {}): Version => ({
  id,
  resolution: "1080p",
  dolbyVision: false,
  hdr10: false,
  atmos: false,
  surround: true,
  hevc: false,
  release: id,
  sizeGb: 8,
  score: null,
  video: "",
  audio: "AAC 2.0",
  ...more,
});
