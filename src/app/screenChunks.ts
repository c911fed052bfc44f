import { answered } from "../lib/answered";
import { putAtHand } from "../navigation/routes/atHand";

let browse: typeof import("../features/browse/screens") | undefined;

/** Screens whose code is fetched when it is needed, in the groups that are needed together. */
export const screenChunks = {
  /** What home leads to. It is fetched once home is drawn, and then as quick to open as home itself. */
  browse() {
    if (browse) return answered(browse);
    return import("../features/browse/screens").then((screens) => {
      browse = screens;
      putAtHand("quick", "title", "episode", "library", "search", "genre", "person");
      return screens;
    });
  },
  anime: () => import("../features/browse/anime/AnimeScreen"),
  player: () => import("../features/player/PlayerScreen"),
};

/** Fetches ahead what home leads to. Without a connection, whoever opens it asks again. */
export const fetchBrowseScreens = () => void screenChunks.browse().then(undefined, () => {});
