/** `includeItemTypes` is a text such as "Movie,Series"; without it every type counts. */
export type ItemSearchQuery = {
  searchTerm: string;
  userId: string;
  includeItemTypes?: string;
  limit?: number;
  /** Ends the search, whose answer nobody waits for any more. */
  signal?: AbortSignal;
};
