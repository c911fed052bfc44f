/*
 * Keeps each boat as one path around the origin; `afloat` turns it into a function that moves it
 * to a point, scales it to a length and fills it with one colour.
 */
import { n } from "../canvas";

const afloat = (path: string) => (x: number, y: number, length: number, fill: string) => {
  // The paths are 100 long, so a length of 70 gives 0.7, rounded to three decimals.
  const scale = Math.round(length * 10) / 1000;
  return `<path fill="${fill}" transform="translate(${n(x)} ${n(y)})scale(${scale})" d="${path}"/>`;
};

/** Each lies on its waterline and is 100 units long. */
export const sailingBoat = afloat(
  "M-50-6h100c-6 12-16 16-28 16h-46c-12 0-20-6-26-16zM-2-12v-98c20 30 34 62 38 92zM-7-14v-80c-14 24-24 50-28 76z",
);

export const rowingBoat = afloat("M-50-14c16 8 30 9 50 9s34-1 50-9c-4 16-14 24-28 24h-44c-14 0-24-8-28-24z");

/**
 * The hull reaches 10 units below `y`, so at a length of 120 it covers 12 units of water.
 */
export const freighter = afloat(
  "M-50-8h22v-20h4v-10h6v10h8v20h46l14-4c-4 10-8 16-12 22h-80c-4-4-7-10-8-18zM-4-10h14v-6h-14zM12-10h14v-9h-14z",
);

/** Parked on the ice, seen from the front. */
export const skiPlane = afloat(
  "M-50-27l38-4c2-7 6-10 12-10s10 3 12 10l38 4v3l-38 1c0 5-2 9-5 11l6 11h6v2h-14v-2h4l-5-9h-8l-5 9h4v2h-14v-2h6l6-11c-3-2-5-6-5-11l-38-1zM-1-41l1-9 1 9z",
);
