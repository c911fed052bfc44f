/** Screens whose code is fetched when it is needed, in the groups that are needed together. */
export const screenChunks = {
  anime: () => import("../browse/anime/AnimeScreen"),
  player: () => import("../player/PlayerScreen"),
};
