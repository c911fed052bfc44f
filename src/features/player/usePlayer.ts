import { createContext, useContext } from "react";
import type { Player } from "./contract/Player";

export const PlayerContext = createContext<Player | undefined>(undefined);

/** The player around the caller. */
export const usePlayer = (): Player => {
  const player = useContext(PlayerContext);
  if (!player) throw new Error("There is no player around this.");
  return player;
};
