/** A film or a series, as every screen shows it. Fields that nothing is known of are absent. */
export type Title = {
  id: string;
  kind: TitleKind;
  name: string;
  /** 0 when the server names none. */
  year: number;
  releaseDate?: string;
  addedAt?: string;
  imdb?: string;
  tmdb?: string;
  tvdb?: string;
  /** Absent while nobody can tell. */
  anime?: boolean;
  upcoming?: true;
  certification: string;
  /** Whole minutes; absent for a series. */
  runtimeMin?: number;
  genres: string[];
  overview: string;
  tagline?: string;
  network?: string;
  poster: string;
  backdrop: string;
  thumb: string;
  /** The thumb has the title's name in it. */
  namedThumb?: true;
  logo?: string;
  scores: Scores;
  director?: string;
  cast: Person[];
  versions: Version[];
  seasons: Season[];
  trailers: Trailer[];
  similarIds: string[];
  progress?: Progress;
  nextEpisode?: Episode;
  favorite: boolean;
  watched: boolean;
  inMyList: boolean;
  /** True while seasons, ratings and trailers are still on their way. */
  loading?: boolean;
};

export type TitleKind = "movie" | "series";

/** Ratings as texts, ready to show: "7.3", "8.1", "93%". */
export type Scores = { tmdb?: string; imdb?: string; rottenTomatoes?: string };

export type Season = {
  id: string;
  /** 0 holds the specials. */
  number: number;
  name: string;
  image: string;
  episodes: Episode[];
  episodeCount?: number;
};

export type Episode = {
  id: string;
  /** Of the same episode in other libraries. */
  otherIds?: string[];
  seriesId: string;
  seasonId?: string;
  seasonNumber: number;
  number: number;
  /** Of a file with several episodes: the number of the last. */
  lastNumber?: number;
  /** It has no number, and goes by its day if there is one, as the episodes of daily shows do. */
  daily?: true;
  /** Of a special: the number of the season in which it stands. */
  airsInSeason?: number;
  name: string;
  runtimeMin: number;
  overview: string;
  still: string;
  watched: boolean;
  favorite: boolean;
  /** "YYYY-MM-DD" */
  airDate?: string;
  upcoming?: true;
  rating?: string;
  cast?: Person[];
  progressSec?: number;
};

export type Person = {
  id: string;
  name: string;
  role: string;
  image?: string;
  overview?: string;
  birthYear?: number;
  knownFor?: string;
  titleCount?: number;
};

export type Version = {
  id: string;
  resolution: "4K" | "1080p" | "720p" | "SD";
  dolbyVision: boolean;
  hdr10: boolean;
  atmos: boolean;
  surround: boolean;
  hevc: boolean;
  release: string;
  sizeGb: number;
  score: number | null;
  video: string;
  audio: string;
  /** Of several versions the one that the user played last. */
  playedLast?: true;
};

export type Progress = {
  positionSec: number;
  durationSec: number;
  episodeId?: string;
  /** "S2 · E5", "MOVIE", "MUSIC VIDEO" or "VIDEO". */
  label: string;
  savedAt?: number;
};

export type Trailer = {
  /** "yt:" and the video's id. */
  id: string;
  name: string;
  image: string;
  durationSec: number;
};

export type Review = {
  id: string;
  source: "critic" | "audience";
  outlet: string;
  author: string;
  /** Out of ten. */
  score: number | null;
  fresh?: boolean;
  date: string;
  excerpt: string;
  body: string;
};

export type TitleOperations = {
  /** Takes the id of an episode, too, and answers its series. `quick` answers at once with what is known. */
  getTitle(id: string, options?: { quick?: boolean }): Promise<Title>;
  /** What is held of a title at this moment, to be drawn until `getTitle` answers. */
  knownTitle?(id: string): Title | undefined;
  getSimilar(id: string): Promise<Title[]>;
  getTrailer(id: string): Promise<Trailer | null>;
  getTitles(ids: readonly string[]): Promise<Title[]>;
  getSeasonEpisodes(seriesId: string, seasonId: string): Promise<Episode[]>;
  getEpisodeDetails(episodeId: string): Promise<Episode>;
  getEpisode(episodeId: string): Promise<Episode | null>;
  getReviews(id: string): Promise<Review[]>;
};
