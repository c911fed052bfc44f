import type { Episode, Season } from "../../source/contract/titles";

/** Episode 3 of season 1 has the id "s1e3"; only what matters to a test has to be named. */
export const episode = (seasonNumber: number, number: number, more: Partial<Episode> = {}): Episode => ({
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
});

export const season = (number: number, episodes: Episode[]): Season => ({
  id: `s${number}`,
  number,
  name: number === 0 ? "Specials" : `Season ${number}`,
  image: "",
  episodes,
});
