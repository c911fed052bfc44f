import type { ReleaseGroup } from "../releases/groupReleases";

export type ReleaseFilter = "all" | "movies" | "shows" | "anime" | "mine";

/** Anime is a kind of its own: its films are no movies here, and its series no shows. */
const PASSES: Record<ReleaseFilter, (group: Pick<ReleaseGroup, "kind" | "anime" | "mine">) => boolean> = {
  all: () => true,
  movies: ({ kind, anime }) => kind === "movie" && !anime,
  shows: ({ kind, anime }) => kind !== "movie" && !anime,
  anime: ({ anime }) => anime,
  mine: ({ mine }) => mine,
};

export const filterReleases = (groups: readonly ReleaseGroup[], filter: ReleaseFilter) => groups.filter(PASSES[filter]);

/** What is still ahead, today's releases included, and what has just come out. */
export const splitReleases = (groups: readonly ReleaseGroup[], today: string) => ({
  upcoming: groups.filter(({ date }) => date >= today),
  recent: groups.filter(({ date }) => date < today),
});
