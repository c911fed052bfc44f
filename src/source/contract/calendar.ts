import type { Title } from "./titles";

/** One release. Days are "YYYY-MM-DD". */
export type CalendarEntry = {
  id: string;
  date: string;
  kind: "movie" | "series" | "episode";
  title: Title;
  image: string;
  mine: boolean;
  anime: boolean;
  episodeId?: string;
  seasonNumber?: number;
  episodeNumber?: number;
  episodeName?: string;
  /** Set for a title that the library doesn't hold yet. */
  external?: { kind: "film" | "show"; tmdbId?: number; tvdbId?: number };
};

export type CalendarOperations = {
  getReleaseCalendar(options?: { signal?: AbortSignal }): Promise<CalendarEntry[]>;
};
