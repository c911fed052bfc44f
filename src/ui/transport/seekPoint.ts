import { clamp } from "../../lib/clamp";

/** A point on a seek bar: its moment, and its pixel on a bar of this width. */
export type ScrubPoint = { sec: number; x: number; width: number };

/** Null while the length isn't known. */
export const seekPoint = (x: number, width: number, durationSec: number): ScrubPoint | null => {
  if (!(durationSec > 0 && width > 0)) return null;
  const inside = clamp(x, 0, width);
  return { sec: (inside / width) * durationSec, x: inside, width };
};
