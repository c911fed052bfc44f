/** What lies over what in the player. The picture above the seek bar covers the buttons beside it. */
export const VIDEO_LAYERS = {
  shade: 20,
  buffering: 21,
  upNext: 30,
  skip: 31,
  controls: 32,
  stopped: 33,
  toast: 34,
  panel: 40,
};
