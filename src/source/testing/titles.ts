import { bareTitle } from "../bareTitle";
import type { AnimeEpisode } from "../contract/library";
import type { Title } from "../contract/titles";

/** A title for tests: only what matters to them has to be named. */
export const title = (id: string, more: Partial<Title> = {}): Title =>
  bareTitle({ id, kind: "movie", name: id, ...more });

export const series = (id: string, more: Partial<Title> = {}) => title(id, { kind: "series", ...more });

export const animeEpisode = (seriesId: string, at: string, number = 1, seasonNumber = 1): AnimeEpisode => ({
  id: `${seriesId}-${seasonNumber}-${number}`,
  seriesId,
  seasonNumber,
  number,
  name: "",
  at,
});
