/*
 * Makes silhouettes of people and animals from fixed paths, and small flocks of birds from
 * strokes. `standing` wraps a path in a function that puts its feet on a point, so callers give
 * the ground height and not the middle of the figure.
 */
import { n } from "../canvas";

/** Silhouettes are drawn 100 units high, with their feet at the origin. */
const standing =
  (path: string) =>
  (x: number, y: number, height: number, fill: string, mirrored = false) => {
    // A height of 96 gives 0.96. Mirroring negates only the horizontal scale, and since the feet
    // are at the origin, the figure turns round on the spot.
    const scale = Math.round(height * 10) / 1000;
    return `<path fill="${fill}" transform="translate(${n(x)} ${n(y)})scale(${mirrored ? -scale : scale} ${scale})" d="${path}"/>`;
  };

export const person = standing(
  "M0-100a6.5 6.5 0 0 1 4 12l1 3c5 1 8 3 9 9l4 27-4 1-3-15 1 17-3 46h-7l-1-42h-2l-1 42h-7l-3-46 1-17-3 15-4-1 4-27c1-6 4-8 9-9l1-3a6.5 6.5 0 0 1 4-12z",
);

/** In a long coat. */
export const wanderer = standing(
  "M0-100a6.5 6.5 0 0 1 4 12l1 3c6 1 9 3 10 9l5 27-4 2-3-10 5 30h-6l-2 27h-7l-1-27h-4l-1 27h-7l-2-27h-6l5-30-3 10-4-2 5-27c1-6 4-8 10-9l1-3a6.5 6.5 0 0 1 4-12z",
);

/**
 * The head's arc ends 0.1 beside its start, because SVG leaves out an arc whose two ends are the
 * same. Heights are not relative to `person`: a smaller child needs a smaller `height`.
 */
export const child = standing(
  "M0-100a12 12 0 1 1-.1 0zM-6-76c-7 2-9 6-10 13l-8 38 10 2 2 23h9l2-20 3 20h9l2-23 10-2-8-38c-1-7-4-11-10-13z",
);

export const dog = standing(
  "M-60-60q-18-10-20-36 10 16 26 24l62 4 20-26 2-16 12 12 28 10q4 6-1 12l-20 4-8 16-4 12-1 44h-12l-4-36-46-3-8 16 3 23h-12l-9-30z",
);

export const mule = standing(
  "M-62-68c8-10 24-10 36-8l10-8c4-6 30-6 34 0l8 8 16-14 6-22 5 1 1 10 20 20-6 8-16-4-12 22-2 18 1 39h-7l-7-38-46-2-6 16 2 24h-7l-6-24-6-20-8 20-6-2z",
);

/**
 * Place beside the leader, in wingspans, and size. At a span of 20 the second bird flies 24 to the
 * left and 12 lower, 16.8 wide.
 */
const FLOCK = [
  [0, 0, 1],
  [-1.2, 0.6, 0.84],
  [-2.3, 1.4, 0.72],
  [1.2, 0.7, 0.78],
] as const;

/** A few birds in formation behind the one at (x, y). */
export const birds = (x: number, y: number, span: number, color: string) =>
  `<path fill="none" stroke="${color}" stroke-width="1.3" stroke-linecap="round" d="${FLOCK.map(([dx, dy, size]) => {
    const wing = (span * size) / 2;
    const tips = `${n(wing * 0.5)} ${n(-wing * 0.5)} ${n(wing)}`;
    return `M${n(x + dx * span - wing)} ${n(y + dy * span)}q${tips} ${n(wing * 0.3)}q${tips} ${n(-wing * 0.3)}`;
  }).join("")}"/>`;
