import { putAtHand } from "../navigation/history/showRoute";
import type { RouteName } from "../navigation/routes/Route";
import type { Source } from "../source/contract/Source";

/** An answer that is there: whoever asks has it at once, where a promise keeps them waiting for a moment. */
const atOnce = <Value>(value: Value): PromiseLike<Value> =>
  // biome-ignore lint/suspicious/noThenProperty: it stands where others give a promise
  ({ then: (take?: ((value: Value) => unknown) | null) => atOnce(take ? take(value) : value) }) as PromiseLike<Value>;

/** Code that is fetched when these routes need it. From then on they are as quick to open as home itself. */
const fetchedOnce = <Code>(load: () => Promise<Code>, ...routes: RouteName[]) => {
  let fetched: Code | undefined;
  return (): PromiseLike<Code> => {
    if (fetched) return atOnce(fetched);
    return load().then((code) => {
      fetched = code;
      putAtHand(...routes);
      return code;
    });
  };
};

/** Screens in the groups that are needed together. */
export const screenChunks = {
  /** Signing in, and the question who is watching. */
  account: fetchedOnce(
    () => import("../features/account/screens"),
    "login",
    "profiles",
    "add-profile",
    "profile-sign-in",
  ),
  /** What home leads to. It is fetched once home is drawn. */
  browse: fetchedOnce(
    () => import("../features/browse/screens"),
    "quick",
    "title",
    "episode",
    "library",
    "search",
    "genre",
    "person",
  ),
  anime: fetchedOnce(() => import("../features/browse/anime/AnimeScreen"), "anime"),
  player: fetchedOnce(() => import("../features/player/PlayerScreen"), "play"),
};

/** Fetches ahead what home leads to. Without a connection, whoever opens it asks again. */
export const fetchBrowseScreens = () => void screenChunks.browse().then(undefined, () => {});

/** For whom the app doesn't begin with home. */
export const fetchAccountScreens = async (source: Source) => {
  if (source.getSession() === null || source.pickerAtStart()) await screenChunks.account().then(undefined, () => {});
};
