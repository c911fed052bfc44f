import { clamp } from "../../lib/clamp";

type SliderRange = { min: number; max: number; step: number };

/** Steps of 0.05 have no exact binary form, and sums of them would be stored with a tail. */
const withoutTail = (value: number) => Number(value.toFixed(6));

export const sliderFraction = (value: number, { min, max }: Pick<SliderRange, "min" | "max">) =>
  (clamp(value, min, max) - min) / (max - min);

/** The value at a place on the track: a whole number of steps. */
export const sliderValueAt = (x: number, width: number, { min, max, step }: SliderRange) => {
  const raw = min + clamp(x / Math.max(1, width), 0, 1) * (max - min);
  return withoutTail(Math.round(raw / step) * step);
};

export const sliderValueAfter = (value: number, by: number, { min, max, step }: SliderRange) =>
  withoutTail(clamp(value + by * step, min, max));

/** In whole hundredths, since assistive technology reads whole numbers. */
export const sliderAccessibilityValue = (value: number, min: number, max: number, text: string) => ({
  min: Math.round(100 * min),
  max: Math.round(100 * max),
  now: Math.round(100 * clamp(value, min, max)),
  text,
});
