import { useRetry } from "../../../source/hooks/useRetry";
import { useQuery } from "../../../source/query/useQuery";
import { searchQuery } from "./searchQueries";

const LEAST_TEXT = 2;

/** Shorter texts find too much, and aren't searched for. */
const isSearchable = (text: string) => text.trim().length >= LEAST_TEXT;

/** What was found for a text, and what to show meanwhile. */
export const useSearch = (text: string, isTyping: boolean) => {
  const answer = useQuery(searchQuery(text));
  // While the next text is searched for, the answer is still the last one's.
  const results = answer.data?.query === text ? answer.data : undefined;
  useRetry({ ...answer, data: results });

  const { titles = [], people = [] } = results ?? {};
  const total = titles.length + people.length;
  const settled = results !== undefined && (total > 0 || (!answer.loading && !isTyping));
  const state = !isSearchable(text) ? "idle" : !settled ? "searching" : total > 0 ? "found" : "nothing";
  return {
    state,
    titles,
    people,
    movies: titles.filter(({ kind }) => kind === "movie"),
    shows: titles.filter(({ kind }) => kind === "series"),
  } as const;
};

export type Search = ReturnType<typeof useSearch>;
