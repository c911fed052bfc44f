/** How a page shows the player. On devices it always fills the screen, and neither mode exists. */
export type ScreenModes = {
  fullscreen: boolean;
  /** The video floats in a window of its own. */
  pip: boolean;
  /** Nothing that the page draws is seen over it: it floats, or fills a screen that takes only videos. */
  alone: boolean;
  pipSupported: boolean;
  toggleFullscreen(): void;
  togglePip(): Promise<void>;
};
