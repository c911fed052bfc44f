import { counted } from "../../../lib/counted";

/** What the page of a genre lists: the best of both kinds, or everything of one. */
export type GenreShow = "all" | "movies" | "shows";

export type GenreTotals = { movies?: number; shows?: number };

/** "1,204 movies · 1 show" */
export const genreCounts = (movies: number, shows: number) => `${counted(movies, "movie")} · ${counted(shows, "show")}`;

const withTotal = (label: string, total?: number) =>
  total === undefined ? label : `${label} ${total.toLocaleString("en-US")}`;

export const showOptions = ({ movies, shows }: GenreTotals) =>
  [
    { value: "all", label: "All" },
    { value: "movies", label: withTotal("Movies", movies) },
    { value: "shows", label: withTotal("Shows", shows) },
  ] as const;
