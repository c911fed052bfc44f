import { createContext, useContext } from "react";

/** A finished download of what plays. */
export type SavedVersion = { id: string; quality: string; sizeGb?: number };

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
