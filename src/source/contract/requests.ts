/** A film or a show as the request service tells them apart. */
export type RequestTarget = { kind: "film" | "show"; tmdbId?: number; tvdbId?: number };

export type RequestAsk = RequestTarget & {
  /** Of a show; without them the whole of it is meant. */
  seasons?: readonly number[];
  fourK?: boolean;
  title?: string;
  year?: number;
  /** Only a picture of the TMDB image service is passed on. */
  poster?: string;
};

export type RequestState = "requested" | "approved" | "downloading" | "available" | "declined" | "failed";

/** One title that somebody has asked for. */
export type TitleRequest = {
  id: number;
  kind: RequestTarget["kind"];
  title: string;
  year: number | null;
  fourK: boolean;
  state: RequestState;
  /** 0 to 100, while it is downloading. */
  progress: number | null;
  /** The title in the library, once it is available there. */
  itemId: string | null;
  poster: string | null;
  allSeasons?: true;
  seasons?: number[];
  requestedAt?: string;
  updatedAt: string;
};

export type RequestStatus = {
  /** "library": it is on the server. "mine" and "others": somebody has asked for it. */
  status: "library" | "mine" | "others" | "none" | "unrequestable";
  itemId: string | null;
  request: TitleRequest | null;
  /** The seasons that the server has. */
  librarySeasons: number[];
  fourKOffered: boolean;
};

/** A title that can be asked for, whether or not the server has it. */
export type RequestableTitle = {
  kind: RequestTarget["kind"];
  tmdbId: number;
  tvdbId: number | null;
  title: string;
  year: number | null;
  overview: string;
  poster: string | null;
  itemId: string | null;
  inLibrary: boolean;
  requested: "mine" | "others" | "none";
};

export type RequestableSeason = { number: number; name: string; episodes: number };

export type RequestableTitleDetails = RequestableTitle & {
  status: RequestStatus;
  backdrop: string | null;
  runtimeMinutes: number | null;
  genres: string[];
  seasons: RequestableSeason[];
};

/** An episode of a show that was asked for and hasn't come yet. */
export type MissingEpisode = {
  season: number;
  episode: number;
  title: string | null;
  airDate: string | null;
  aired: boolean;
};

export type RequestOperations = {
  getMyRequests(): Promise<TitleRequest[]>;
  /** Null where nothing is known of the title. */
  getRequestStatus(target: RequestTarget, options?: { fourK?: boolean }): Promise<RequestStatus | null>;
  /** Null when the server has taken the request without telling what became of it. */
  requestTitle(ask: RequestAsk): Promise<TitleRequest | null>;
  /** Never fails. */
  getMissingEpisodes(tvdbId: number): Promise<MissingEpisode[]>;
  searchRequestable(text: string, kind?: RequestTarget["kind"]): Promise<RequestableTitle[]>;
  getRequestableTitle(
    kind: RequestTarget["kind"],
    ids: Pick<RequestTarget, "tmdbId" | "tvdbId">,
  ): Promise<RequestableTitleDetails | null>;
};

declare module "./Source" {
  interface Source extends RequestOperations {}
}
