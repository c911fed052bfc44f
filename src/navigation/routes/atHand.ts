import type { RouteName } from "./Route";

/** Routes whose screens come with the app's first code. That of any other may still have to be fetched. */
export const ROUTES_AT_HAND = [
  "home",
  "quick",
  "title",
  "episode",
  "library",
  "search",
  "genre",
  "person",
] as const satisfies readonly RouteName[];

export type RouteAtHand = (typeof ROUTES_AT_HAND)[number];
