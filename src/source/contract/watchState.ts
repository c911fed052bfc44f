/**
 * Changes what one user has marked: favorites, the list, what is watched and what is to be
 * continued. The setters take the wanted state, so a repeated call asks for the same.
 */
export type WatchStateOperations = {
  setFavorite(titleId: string, favorite: boolean): Promise<void>;
  setInMyList(titleId: string, inMyList: boolean): Promise<void>;
  setWatched(titleId: string, watched: boolean): Promise<void>;
  setEpisodeWatched(episodeId: string, watched: boolean): Promise<void>;
  removeFromContinueWatching(titleId: string, episodeId?: string): Promise<void>;
  removeShowFromContinueWatching(seriesId: string): Promise<void>;
  /** Does nothing here: positions go out with the playback reports. */
  reportProgress(): Promise<void>;
};
