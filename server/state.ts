import type { DisplayPreferencesDto } from "@jellyfin/sdk/lib/generated-client/models";
import { buildLibrary } from "./library/buildLibrary";
import type { Library } from "./library/Library";
import { beginTitles, createWatchState, type WatchState } from "./library/watchState";
import type { Scene } from "./scenes";
import type { User } from "./users";

/** How a client introduces itself in the `Authorization` header. */
export type Client = { name: string; device: string; deviceId: string; version: string };

export type Session = {
  id: string;
  token: string;
  user: User;
  client: Client;
  lastActivity: number;
  capabilities: Record<string, unknown>;
  playing?: { itemId: string; positionTicks: number; isPaused: boolean; volume?: number };
};

export type QuickConnectRequest = { secret: string; code: string; client: Client; startedAt: number; user?: User };

/** A short-lived right to one path, issued by the companion plugin. */
type Ticket = { session: Session; path: string; expiresAt: number };

export type State = {
  scene: Scene;
  library: Library;
  watchState: WatchState;
  /** By token. */
  sessions: Map<string, Session>;
  quickConnect: Map<string, QuickConnectRequest>;
  preferences: Map<string, DisplayPreferencesDto>;
  tickets: Map<string, Ticket>;
};

export const createState = (scene: Scene): State => {
  const library = buildLibrary(scene.library);
  const watchState = createWatchState(library);
  beginTitles(library, watchState);
  return {
    scene,
    library,
    watchState,
    sessions: new Map(),
    quickConnect: new Map(),
    preferences: new Map(),
    tickets: new Map(),
  };
};
