/*
 * Holds the table of places that the navigation bars lead to. `offeredSections` picks from it by
 * the server's features and the user's settings, and a bar then uses `match` to light the section
 * on screen and `route` to go there. Some routes, such as a title's page, match no section, so a
 * bar must cope with none being lit.
 */
import { showsAnimeKey } from "../source/anime/animeModes";
import type { Features } from "../source/contract/features";
import type { Settings } from "../source/contract/settings";
import type { IconName } from "../ui/icons/Icon";
import { HOME, type Route, type RouteName } from "./routes/Route";

export type SectionName = "home" | "movie" | "series" | "anime" | "live" | "music" | "books" | "games" | "calendar";

/** A place that the bars lead to. */
export type Section = {
  name: SectionName;
  label: string;
  icon: IconName;
  route: Route;
  /** Whether this route belongs to the section. */
  match: (route: Route) => boolean;
  /**
   * `settings` may be absent. Of the checks in the table, only the one for anime is one that may
   * look at them.
   */
  isOffered: (features: Features, settings?: Settings) => boolean;
};

/**
 * Compares names alone, so it can't tell movies from shows, which share the name "library";
 * `inLibrary` looks at `kind` as well.
 */
const on =
  (...names: RouteName[]) =>
  ({ name }: Route) =>
    names.includes(name);

const inLibrary = (kind: "movie" | "series") => (route: Route) => route.name === "library" && route.kind === kind;

const always = () => true;
/**
 * Asks for true itself, so a feature that is absent or undefined hides its section.
 */
const withFeature = (name: keyof Features) => (features: Features) => features[name] === true;

/**
 * The order counts: `offeredSections` filters the table and keeps its sequence.
 */
const SECTIONS: readonly Section[] = [
  { name: "home", label: "Home", icon: "home", route: HOME, match: on("home", "quick"), isOffered: always },
  {
    name: "movie",
    label: "Movies",
    icon: "film",
    route: { name: "library", kind: "movie" },
    match: inLibrary("movie"),
    isOffered: always,
  },
  {
    name: "series",
    label: "Shows",
    icon: "tv",
    route: { name: "library", kind: "series" },
    match: inLibrary("series"),
    isOffered: always,
  },
  {
    name: "anime",
    label: "Anime",
    icon: "anime",
    route: { name: "anime" },
    match: on("anime"),
    isOffered: showsAnimeKey,
  },
  {
    name: "live",
    label: "Live TV",
    icon: "live",
    route: { name: "live" },
    match: on("live"),
    isOffered: withFeature("liveTv"),
  },
  {
    name: "music",
    label: "Music",
    icon: "music",
    route: { name: "music" },
    match: on("music", "album", "artist", "playlist", "now-playing"),
    isOffered: withFeature("music"),
  },
  {
    name: "books",
    label: "Books",
    icon: "book",
    route: { name: "books" },
    match: on("books", "book"),
    isOffered: withFeature("books"),
  },
  {
    name: "games",
    label: "Games",
    icon: "games",
    route: { name: "games" },
    match: on("games", "game", "game-title"),
    isOffered: withFeature("games"),
  },
  {
    name: "calendar",
    label: "Calendar",
    icon: "calendar",
    route: { name: "calendar" },
    match: on("calendar"),
    isOffered: always,
  },
];

export const offeredSections = (features: Features, settings?: Settings) =>
  SECTIONS.filter(({ isOffered }) => isOffered(features, settings));

/** What lies behind the account button. */
export const isAccountPage = on("settings", "files", "play-file");
