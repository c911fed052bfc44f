import type { JellyfinItem } from "../../jellyfin/items";

/** The lists that a home page is made from. */
export type HomeLists = Record<
  "resume" | "nextUp" | "favorites" | "latestMovies" | "latestShows" | "topMovies" | "topShows",
  JellyfinItem[]
>;
