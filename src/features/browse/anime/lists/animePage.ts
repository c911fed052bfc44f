import { foldName } from "../../../../lib/foldName";
import { hasGenreNamed } from "../../../../source/anime/isAnimeItem";
import type { Title } from "../../../../source/contract/titles";

export type AnimeQuery = {
  /** Genre names; a title needs one of them. */
  names?: readonly string[];
  show?: "all" | "movies" | "shows";
  search?: string;
  /** By name unless it says otherwise. */
  sort?: "rating" | "year" | "az";
  start: number;
  limit: number;
};

/** Filters and sorts titles that are already loaded. */
export const animePage = (titles: readonly Title[], query: AnimeQuery): { items: Title[]; total: number } => {
  const { names = [], show = "all", search = "", sort = "az", start, limit } = query;
  const inSearch = searchFor(search);
  const found = titles.filter(
    (title) =>
      (show === "all" || (title.kind === "movie") === (show === "movies")) &&
      (names.length === 0 || hasGenre(title, names)) &&
      inSearch(title),
  );
  return { items: sorted(found, sort).slice(start, start + limit), total: found.length };
};

const hasGenre = (title: Title, names: readonly string[]) => names.some((name) => hasGenreNamed(title.genres, name));

/** Every word has to be in the name, in any order; accents and case don't matter. */
const searchFor = (search: string) => {
  const words = foldName(search).split(/\s+/).filter(Boolean);
  return (title: Title) => {
    if (words.length === 0) return true;
    const name = foldName(title.name);
    return words.every((word) => name.includes(word));
  };
};

/** "The Wind Rises" stands under W. */
const sortKey = (name: string) =>
  name
    .trim()
    .toLowerCase()
    .replace(/^(the|an?)\s+/, "");

const RANK: Record<NonNullable<AnimeQuery["sort"]>, (title: Title) => number> = {
  rating: ({ scores }) => Number.parseFloat(scores.imdb ?? scores.tmdb ?? "") || 0,
  year: (title) => title.year || 0,
  az: () => 0,
};

const sorted = (titles: readonly Title[], sort: keyof typeof RANK) =>
  titles
    .map((title) => ({ title, rank: RANK[sort](title), key: sortKey(title.name) }))
    .sort((a, b) => b.rank - a.rank || a.key.localeCompare(b.key))
    .map(({ title }) => title);
