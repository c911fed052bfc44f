import { TV_CANVAS } from "../../../ui/metrics/tvMetrics";

/** A television's margin as a share of its width, as in "2.5%". */
export const marginShare = (edge: number) => {
  // In tenths of a percent, since a half is seldom exact in a binary fraction.
  const tenths = Math.round((1000 * edge) / TV_CANVAS.width);
  return `${tenths / 10}%`;
};
