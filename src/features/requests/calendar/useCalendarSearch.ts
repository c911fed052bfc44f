import { useMemo, useState } from "react";
import type { CalendarEntry } from "../../../source/contract/calendar";
import type { SearchResults } from "../../../source/contract/library";
import { useSettled } from "../../../source/hooks/useSettled";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { searchCalendar } from "../releases/searchCalendar";

const PAUSE_MS = 400;
const LEAST_TEXT = 2;
const LIBRARY_TITLES = 5;

const librarySearch = (text: string) =>
  query<SearchResults | null>({
    key: "calendar-search",
    deps: [text],
    live: false,
    load: async (source) => (text ? source.search(text, "all") : null),
  });

/** Finds titles of the calendar while the user types, and at a pause those of the library that it has no dates of. */
export const useCalendarSearch = (releases: readonly CalendarEntry[], today: string) => {
  const [typed, setTyped] = useState("");
  const text = typed.trim();
  const settled = useSettled(text, PAUSE_MS);

  const isSearched = settled.length >= LEAST_TEXT;
  const { data, loading } = useQuery(librarySearch(isSearched ? settled : ""));
  const dated = useMemo(() => new Set(releases.map(({ title }) => title.id)), [releases]);
  // While the next text is searched for, the answer is still the last one's.
  const found = data?.query === settled ? data.titles : [];

  return {
    typed,
    text,
    setTyped,
    clear: () => setTyped(""),
    matches: useMemo(() => searchCalendar(releases, typed, today), [releases, typed, today]),
    undated: found.filter(({ id }) => !dated.has(id)).slice(0, LIBRARY_TITLES),
    isSearching: isSearched && (settled !== text || loading),
  };
};
