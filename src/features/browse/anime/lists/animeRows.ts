import { parseInstant } from "../../../../lib/instant";
import { uniqueBy } from "../../../../lib/lists";
import { ANIME_GENRE, hasGenreNamed } from "../../../../source/anime/isAnimeItem";
import type { Title } from "../../../../source/contract/titles";
import { type AnimeQuery, animePage } from "./animePage";

type AnimeRows = { top: Title[]; newest: Title[]; added: Title[]; movies: Title[]; shows: Title[] };

export const ANIME_ROW = 24;
const ANIME_HEROES = 8;

export const animeRows = (titles: readonly Title[], length = ANIME_ROW): AnimeRows => {
  const row = (query: Partial<AnimeQuery>) => animePage(titles, { start: 0, limit: length, ...query }).items;
  return {
    top: row({ sort: "rating" }),
    newest: row({ sort: "year" }),
    added: recentlyAdded(titles, length),
    movies: row({ sort: "rating", show: "movies" }),
    shows: row({ sort: "rating", show: "shows" }),
  };
};

export const recentlyAdded = (titles: readonly Title[], count = ANIME_ROW) =>
  titles
    .map((title) => ({ title, at: parseInstant(title.addedAt) ?? 0 }))
    .sort((a, b) => b.at - a.at)
    .slice(0, count)
    .map(({ title }) => title);

/** The anime among titles similar to a watched one. */
export const becauseAnime = (
  similar: readonly Title[],
  animeIds: ReadonlySet<string>,
  watchedId: string,
  max = 18,
): Title[] =>
  uniqueTitles(similar.filter((title) => title.id !== watchedId && isAnimeTitle(title, animeIds))).slice(0, max);

export const pickAnimeHeroes = (
  trending: readonly Title[],
  added: readonly Title[],
  animeIds: ReadonlySet<string>,
  max = ANIME_HEROES,
): Title[] =>
  uniqueTitles(
    [...trending.filter((title) => isAnimeTitle(title, animeIds)), ...added].filter((title) => title.backdrop),
  ).slice(0, max);

/** Holds the title that is on screen at its place while the heroes around it change. */
export const keepSlide = (heroes: Title[], currentId: string | undefined, index: number): Title[] => {
  const current = currentId && heroes.find((title) => title.id === currentId);
  if (!current || heroes[index] === current) return heroes;
  const others = heroes.filter((title) => title !== current);
  return [...others.slice(0, index), current, ...others.slice(index)];
};

const isAnimeTitle = (title: Title, animeIds: ReadonlySet<string>) =>
  animeIds.has(title.id) || title.anime === true || hasGenreNamed(title.genres, ANIME_GENRE);

export const uniqueTitles = (titles: readonly Title[]) => uniqueBy(titles, (title) => title.id);
