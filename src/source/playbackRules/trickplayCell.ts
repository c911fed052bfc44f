import { clamp } from "../../lib/clamp";
import type { TrickplayLayout } from "../contract/playback";

/** Where the picture for a moment lies: its sheet, and its top left corner within it. */
type TrickplayCell = { tile: number; x: number; y: number; thumb: number };

export const trickplayCell = (layout: TrickplayLayout, seconds: number): TrickplayCell => {
  const { width, height, columns, rows, count, intervalMs } = layout;
  const thumb = clamp(Math.floor((seconds * 1000) / intervalMs), 0, count - 1);
  const place = thumb % (columns * rows);
  return {
    tile: Math.floor(thumb / (columns * rows)),
    x: (place % columns) * width,
    y: Math.floor(place / columns) * height,
    thumb,
  };
};
