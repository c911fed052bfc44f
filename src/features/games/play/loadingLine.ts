import type { GameKind } from "../bridge/gameHostHtml";

const GAME_NOT_HERE = "THIS GAME PLAYS IN THE WEB APP";
export const GAME_STOPPED = "THE GAME STOPPED · GO BACK AND START IT AGAIN";

type LoadingState = {
  error: unknown;
  /** The library has been read. */
  loaded: boolean;
  searching: boolean;
  found: boolean;
  /** There is a page to show. */
  playable: boolean;
  kind: GameKind;
  notPlayable?: string;
};

/** What the card over a game says until it runs. */
export const loadingLine = ({ error, loaded, searching, found, playable, kind, notPlayable }: LoadingState) => {
  if (error && !loaded) return "COULDN'T LOAD GAMES";
  if (!loaded || searching) return "LOADING";
  if (!found) return "GAME NOT FOUND";
  if (!playable) return notPlayable ?? GAME_NOT_HERE;
  return kind === "rom" ? "STARTING THE EMULATOR" : "LOADING THE GAME";
};
