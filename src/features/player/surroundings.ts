import { type ComponentType, createContext, useContext } from "react";

/** A finished download of what plays. */
export type SavedVersion = { id: string; quality: string; sizeGb?: number };

/** Another device asked for what plays: it begins there, and with sound or not at all. */
type RemoteStart = { positionSec?: number };

/** What the player has to know of the rest of the app, and what other features put into it. */
export type PlayerSurroundings = {
  /** A receiver is connected, and plays something of its own. */
  casting: boolean;
  /** The title that plays on another device, and the screen that steers it there in the player's place. */
  elsewhere?: { titleId: string; Remote: ComponentType };
  /** Where that device had got to when the title came back, in seconds. */
  placeElsewhere(titleId: string): number | undefined;
  useRemoteStart(titleId: string, episodeId?: string): RemoteStart | undefined;
  /** The finished downloads of a film or an episode. */
  savedVersions(titleId: string, episodeId?: string): readonly SavedVersion[];
  /** Among the buttons at the top, for what a server knows: sends it to another device. */
  CastKey?: ComponentType;
  /** Goes along with every player and shows nothing: what `usePlayer` tells it, it can steer from outside. */
  Companion?: ComponentType;
};

export const ALONE: PlayerSurroundings = {
  casting: false,
  placeElsewhere: () => undefined,
  useRemoteStart: () => undefined,
  savedVersions: () => [],
};

/** Filled by the app. */
export const PlayerSurroundingsContext = createContext(ALONE);

export const usePlayerSurroundings = () => useContext(PlayerSurroundingsContext);
