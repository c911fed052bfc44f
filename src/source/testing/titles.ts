import type { AnimeEpisode } from "../contract/library";
import type { Title } from "../contract/titles";

/** A title for tests: only what matters to them has to be named. */
export const title = (id: string, more: Partial<Title> = {}): Title => ({
  id,
  kind: "movie",
  name: id,
  year: 0,
  certification: "",
  genres: [],
  overview: "",
  poster: "",
  backdrop: "",
  thumb: "",
  scores: {},
  cast: [],
  versions: [],
  seasons: [],
  trailers: [],
  similarIds: [],
  favorite: false,
  watched: false,
  inMyList: false,
  ...more,
});

export const series = (id: string, more: Partial<Title> = {}) => title(id, { kind: "series", ...more });

export const animeEpisode = (seriesId: string, at: string, number = 1, seasonNumber = 1): AnimeEpisode => ({
  id: `${seriesId}-${seasonNumber}-${number}`,
  seriesId,
  seasonNumber,
  number,
  name: "",
  at,
});
