import { isSearchable } from "../../../lib/isSearchable";
import { useRetry } from "../../../source/hooks/useRetry";
import { useQuery } from "../../../source/query/useQuery";
import { searchQuery } from "./searchQueries";

/** What was found for a text, and what to show meanwhile. */
export const useSearch = (text: string, isTyping: boolean) => {
  const answer = useQuery(searchQuery(text));
  // While the next text is searched for, the answer is still the last one's.
  const results = answer.data?.query === text ? answer.data : undefined;
  useRetry({ ...answer, data: results });

  const { titles = [], people = [], hasMore } = results ?? {};
  const total = titles.length + people.length;
  const settled = results !== undefined && (total > 0 || (!answer.loading && !isTyping));
  const count = `${total}${hasMore ? "+" : ""} ${total === 1 ? "RESULT" : "RESULTS"}`;
  const unsettled = answer.error === undefined ? "searching" : "failed";
  const state = !isSearchable(text.trim()) ? "idle" : !settled ? unsettled : total > 0 ? "found" : "nothing";
  return {
    state,
    error: answer.error,
    reload: answer.reload,
    /** "120+ RESULTS", once that is known. */
    count: state === "found" || state === "nothing" ? count : undefined,
    titles,
    people,
    movies: titles.filter(({ kind }) => kind === "movie"),
    shows: titles.filter(({ kind }) => kind === "series"),
  } as const;
};

export type Search = ReturnType<typeof useSearch>;
