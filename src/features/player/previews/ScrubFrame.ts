/** One picture of a sheet that holds many, in the sheet's own pixels. */
export type FrameCrop = {
  x: number;
  y: number;
  width: number;
  height: number;
  sheetWidth: number;
  sheetHeight: number;
};

/** The picture above the seek bar. */
export type ScrubFrame = { src: string; crop?: FrameCrop };
