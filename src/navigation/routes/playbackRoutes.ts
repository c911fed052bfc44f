import type { RouteName } from "./Route";

/** Routes on which something plays or is read, and nothing else should claim attention or bandwidth. */
export const PLAYBACK_ROUTES: readonly RouteName[] = ["play", "play-file", "watch-live", "game", "read"];
