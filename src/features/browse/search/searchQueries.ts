import { query } from "../../../source/query/query";

/** The server answers everything that matches; what is shown of it is chosen afterwards. */
export const searchQuery = (text: string) =>
  query({ key: "search", deps: [text], load: (source) => source.search(text, "all") });

export const recentSearchesQuery = query({
  key: "search:recent",
  load: (source) => source.getRecentSearches(),
});
