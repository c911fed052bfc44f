import { createContext, useContext } from "react";
import type { SavedVersion } from "./contract/panels";

/** What the player has to know of the rest of the app. */
export type PlayerSurroundings = {
  /** A receiver is connected, and plays something of its own. */
  casting: boolean;
  /** The finished downloads of a film or an episode. */
  savedVersions(titleId: string, episodeId?: string): readonly SavedVersion[];
};

const ALONE: PlayerSurroundings = { casting: false, savedVersions: () => [] };

/** Filled by the app. */
export const PlayerSurroundingsContext = createContext(ALONE);

export const usePlayerSurroundings = () => useContext(PlayerSurroundingsContext);
