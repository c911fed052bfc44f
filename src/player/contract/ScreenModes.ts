/** How a page shows the player. On devices it always fills the screen, and neither mode exists. */
export type ScreenModes = {
  fullscreen: boolean;
  /** The video floats in a window of its own. */
  pip: boolean;
  pipSupported: boolean;
  toggleFullscreen(): void;
  togglePip(): Promise<void>;
};
