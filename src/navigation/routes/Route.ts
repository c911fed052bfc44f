/*
 * Lists the app's screens as one union told apart by `name`, from which the other types are
 * derived. A new member at once needs a printer in addressOf.ts, whose table is keyed by
 * `RouteName`. The table of readers in parseRoute.ts takes any string as its key, so there the
 * compiler won't ask for one.
 */
import type { TitleKind } from "../../source/contract/titles";

/** Every place the user can be in the app. */
export type Route =
  | { name: "login" }
  | { name: "profiles" }
  | { name: "add-profile" }
  | { name: "profile-sign-in"; id: string }
  | { name: "home" }
  | { name: "library"; kind: TitleKind }
  | { name: "anime"; genre?: string }
  | { name: "title"; id: string; episodeId?: string }
  | { name: "episode"; id: string; episodeId: string }
  | { name: "request-title"; kind: "film" | "show"; tmdbId?: number; tvdbId?: number }
  | { name: "quick"; id: string }
  | { name: "play"; id: string; episodeId?: string; trailerId?: string; fromStart?: true }
  | { name: "search"; query: string }
  | { name: "genre"; genre: string }
  | { name: "person"; id: string }
  | { name: "settings"; section: string }
  | { name: "downloads" }
  | { name: "calendar"; titleId?: string }
  | { name: "live" }
  | { name: "watch-live"; channelId: string }
  | { name: "music"; jam?: string }
  | { name: "album"; id: string }
  | { name: "artist"; id: string }
  | { name: "playlist"; id: string }
  | { name: "now-playing"; tab?: string }
  | { name: "games" }
  | { name: "game"; kind: "rom" | "web"; id: string; state?: number; resume?: true }
  | { name: "game-title"; id: string }
  | { name: "admin"; tab?: string; section?: string }
  | { name: "books" }
  | { name: "book"; id: string }
  | { name: "read"; id: string; at?: string }
  | { name: "files"; place?: string; path?: string }
  | { name: "play-file"; key: string };

export type RouteName = Route["name"];

/**
 * `RouteOf<"library">` is the member with `kind`, so code for one name sees that route's own
 * fields.
 */
export type RouteOf<Name extends RouteName> = Extract<Route, { name: Name }>;

/** A route in the app's history, and how many lie behind it. */
export type Entry = { route: Route; depth: number };

/**
 * One shared object, handed out by `parseRoute` and used by the Home section alike, so it must not
 * be changed in place.
 */
export const HOME: Route = { name: "home" };
