/** Screens whose code is fetched when it is needed, in the groups that are needed together. */
export const screenChunks = {
  player: () => import("../player/PlayerScreen"),
};
