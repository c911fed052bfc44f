import type { RefObject } from "react";
import type { View } from "react-native";

/** How the player fills the screen. On devices it always does, and neither mode exists. */
export type ScreenModes = {
  /** Set to the player's root view: what goes into fullscreen. */
  containerRef: RefObject<View | null>;
  fullscreen: boolean;
  /** The video floats in a window of its own. */
  pip: boolean;
  pipSupported: boolean;
  toggleFullscreen(): void;
  togglePip(): Promise<void>;
};
