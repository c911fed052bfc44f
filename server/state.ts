import type { PlayerStateInfo, TranscodingInfo } from "@jellyfin/sdk/lib/generated-client/models";
import { buildLibrary } from "./library/buildLibrary";
import { type Library, toLibrary } from "./library/Library";
import { liveTv } from "./library/liveTv";
import { beginTitles, createWatchState, type WatchState } from "./library/watchState";
import type { Scene } from "./scenes";
import type { User } from "./sessions/users";
import { USUAL_WAYS, type Ways } from "./ways";

/** How a client introduces itself in the `Authorization` header. */
export type Client = { name: string; device: string; deviceId: string; version: string };

export type Session = {
  id: string;
  token: string;
  user: User;
  client: Client;
  lastActivity: number;
  capabilities: Record<string, unknown>;
  playing?: { itemId: string; state: PlayerStateInfo; reportedAt: number; conversion?: Partial<TranscodingInfo> };
  /** No app is behind it: the server does what one would. */
  isActed?: boolean;
};

/** A short-lived right to one path, issued by the companion plugin. */
type Ticket = { session: Session; path: string; expiresAt: number };

export type State = {
  scene: Scene;
  ways: Ways;
  library: Library;
  watchState: WatchState;
  /** By token. */
  sessions: Map<string, Session>;
  tickets: Map<string, Ticket>;
  /** What single families of routes remember; see `createMemory`. */
  memories: Map<unknown, unknown>;
};

export const createState = (scene: Scene): State => {
  const library = scene.isBare ? toLibrary(liveTv(scene.library)) : buildLibrary(scene);
  const watchState = createWatchState(library);
  beginTitles(library, watchState);
  return {
    scene,
    ways: { ...USUAL_WAYS },
    library,
    watchState,
    sessions: new Map(),
    tickets: new Map(),
    memories: new Map(),
  };
};
