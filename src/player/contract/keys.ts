/*
 * Names what the handlers of keys and remotes need, picked from the player's contracts. A
 * signature changed there changes here too, and an object that carries more than the picked
 * members still fits.
 */
import type { SeekBarRemote } from "../../ui/transport/SeekBarRemote";
import type { PlayerChrome } from "./PlayerChrome";
import type { PlaybackSpeed, PlayerState } from "./PlayerState";
import type { ScreenModes } from "./ScreenModes";

export type PlayerKeysInput = Pick<PlayerState, "videoRef" | "togglePlay" | "seek" | "setVolume" | "toggleMute"> &
  Pick<PlaybackSpeed, "setSpeed"> &
  Pick<PlayerChrome, "setPanel" | "reveal"> &
  Pick<ScreenModes, "toggleFullscreen">;

export type TvRemoteInput = Pick<PlayerState, "showPause" | "togglePlay" | "seek" | "playhead"> &
  Pick<PlayerChrome, "shown" | "reveal"> & { seekBar: SeekBarRemote };

export type SeekBarRemoteInput = Pick<PlayerState, "playhead" | "duration" | "seek">;
