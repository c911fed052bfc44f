import type { Route, RouteName, RouteOf } from "./Route";

/** Places whose screens are still to come: nothing leads there, and whoever gets there is led on. */
const COMING = [
  "request-title",
  "settings",
  "downloads",
  "calendar",
  "live",
  "watch-live",
  "music",
  "album",
  "artist",
  "playlist",
  "now-playing",
  "games",
  "game",
  "game-title",
  "admin",
  "books",
  "book",
  "read",
  "files",
  "play-file",
] as const satisfies readonly RouteName[];

export type ComingRoute = (typeof COMING)[number];

export const isComing = (route: Route): route is RouteOf<ComingRoute> =>
  (COMING as readonly RouteName[]).includes(route.name);
