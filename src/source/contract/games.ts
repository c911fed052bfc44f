import type { CallAction, FileAction } from "./extensions";

export type GameSystem = { id: number; slug: string; name: string };

/** One game file of the server's library. */
export type RomGame = {
  id: string;
  name: string;
  /** Its system's slug. */
  platform: string;
  platformName: string;
  coverUrl?: string;
  playUrl?: string;
  /** An emulator for browsers exists for its system. */
  playable: boolean;
  /** The catalogue game that it is a copy of. */
  igdbId?: number;
  year?: number;
  summary?: string;
  /** What the server can do with this copy; known on its game's page alone. */
  actions?: (CallAction | FileAction)[];
};

/** A game that is a web page of its own. */
export type WebGame = {
  id: string;
  name: string;
  developer?: string;
  description?: string;
  cover?: string;
  backdrop?: string;
  playUrl?: string;
  /** How it is controlled. */
  controls?: string[];
  /** Made for this app: it says when it is ready, and keeps its saves in the user's account. */
  sdk?: boolean;
};

export type GameRequestSettings = {
  enabled: boolean;
  /** "approval": members ask, and administrators decide. */
  mode: "open" | "approval";
};

/** Where the server offers no games, the lists are empty and the rest is absent. */
export type GameLibrary = {
  games: RomGame[];
  webGames: WebGame[];
  catalog?: boolean;
  requests?: GameRequestSettings;
  /** The server keeps what people save. */
  saves?: boolean;
};

export type GamePlatform = GameSystem & { short?: string };

/** A game that the catalogue knows, whether or not the server has it. */
export type CatalogGame = {
  id: number;
  name: string;
  year?: number;
  developer?: string;
  /** 0 to 100. */
  rating?: number;
  genres?: string[];
  summary?: string;
  /** Its systems that can be played here. */
  platforms: GameSystem[];
  cover?: string;
  screenshots?: string[];
  artworks?: string[];
  backdrop?: string;
};

export type GameJobState =
  "requested" | "searching" | "downloading" | "importing" | "done" | "not-found" | "failed" | "denied" | "cancelled";

export type GameRelease = {
  title: string;
  /** In bytes. */
  size: number;
  source: string;
  availability?: string;
  cached?: boolean;
};

/** A release that can be chosen; the best match has the highest score. */
export type FoundRelease = GameRelease & { guid: string; score?: number };

/** What becomes of a game that somebody has asked for. */
export type GameJob = {
  id: string;
  igdbId: number;
  name: string;
  year?: number;
  cover?: string;
  platform: GameSystem;
  user?: { id: string; name: string };
  state: GameJobState;
  message?: string;
  /** 0 to 1. */
  progress?: number;
  release?: GameRelease;
  romId?: string;
  updatedAt: number;
};

export type CatalogGamePage = {
  game: CatalogGame;
  library: RomGame[];
  jobs: GameJob[];
  requests: GameRequestSettings;
};

export type GameRequestList = {
  mine: GameJob[];
  /** For administrators. */
  all?: GameJob[];
  settings: Pick<GameRequestSettings, "mode">;
};

export type GameRequest = {
  igdbId: number;
  platform: GameSystem;
  name: string;
  year?: number;
  cover?: string;
  releaseGuid?: string;
};

export type GameOperations = {
  forgetGames(): Promise<void>;
  getGames(): Promise<GameLibrary>;
  getGamePlatforms(): Promise<GamePlatform[]>;
  browseGames(wanted: { platformId?: number; sort: "popular" | "top" | "new" }): Promise<CatalogGame[]>;
  searchGames(query: string, platformId?: number): Promise<CatalogGame[]>;
  getCatalogGame(igdbId: number): Promise<CatalogGamePage>;
  requestGame(request: GameRequest): Promise<GameJob>;
  getGameRequests(): Promise<GameRequestList>;
  getGameReleases(igdbId: number, platform: GameSystem, name: string): Promise<FoundRelease[]>;
  decideGameRequest(jobId: string, approve: boolean): Promise<GameJob>;
  cancelGameRequest(jobId: string): Promise<GameJob>;
  retryGameRequest(jobId: string): Promise<GameJob>;
};

declare module "./Source" {
  interface Source extends GameOperations {}
}
