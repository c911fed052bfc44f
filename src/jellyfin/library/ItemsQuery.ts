/** A question for items. Lists are texts that the caller has joined. */
export type ItemsQuery = {
  /** Whose view of the library is read. */
  userId: string;
  /** "global" asks the whole server instead of the user's own route. */
  itemScope?: "global";
  recursive?: boolean;
  limit?: number;
  fields?: string;
  parentId?: string;
  personIds?: string;
  ids?: string;
  artistIds?: string;
  albumArtistIds?: string;
  genres?: string;
  mediaTypes?: string;
  includeItemTypes?: string;
  groupItems?: boolean;
  tags?: string;
  excludeTags?: string;
  filters?: string;
  isFavorite?: boolean;
  enableUserData?: boolean;
  enableImages?: boolean;
  enableTotalRecordCount?: boolean;
  isDeadPerson?: boolean;
  isVirtualItem?: boolean;
  indexNumber?: number;
  parentIndexNumber?: number;
  minPremiereDate?: string;
  maxPremiereDate?: string;
  startIndex?: number;
  searchTerm?: string;
  sortBy?: string;
  sortOrder?: string;
};
