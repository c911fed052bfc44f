import type { SearchScope } from "../../../source/contract/library";
import type { Search } from "./useSearch";

/** What the results can be narrowed to, each with its count once that is known. */
export const searchFilters = ({ state, movies, shows, people }: Search): { value: SearchScope; label: string }[] => {
  const counted = (label: string, { length }: readonly unknown[]) =>
    state === "searching" ? label : `${label} ${length}`;
  return [
    { value: "all", label: "All" },
    { value: "movies", label: counted("Movies", movies) },
    { value: "shows", label: counted("Shows", shows) },
    { value: "people", label: counted("People", people) },
  ];
};
