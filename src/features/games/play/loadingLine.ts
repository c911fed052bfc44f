import type { GameKind } from "../bridge/gameHostHtml";
import type { FoundGame } from "./useFindGame";

const GAME_NOT_HERE = "THIS GAME PLAYS IN THE WEB APP";
export const GAME_STOPPED = "THE GAME STOPPED · GO BACK AND START IT AGAIN";

const LINES: Readonly<Record<Exclude<FoundGame["phase"], "found">, string>> = {
  searching: "LOADING",
  failed: "COULDN'T LOAD GAMES",
  missing: "GAME NOT FOUND",
  refused: "COULDN'T LOAD THE GAME",
};

type Opening = { playable: boolean; online: boolean; kind: GameKind };

/** What the card over a game says until it runs. `playable`: there is a page to show. */
export const loadingLine = (phase: FoundGame["phase"], { playable, online, kind }: Opening) => {
  if (phase !== "found") return LINES[phase];
  if (!playable) return GAME_NOT_HERE;
  if (!online) return LINES.refused;
  return kind === "rom" ? "STARTING THE EMULATOR" : "LOADING THE GAME";
};
