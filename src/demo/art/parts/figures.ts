import { n } from "../canvas";

/** Silhouettes are drawn 100 units high, with their feet at the origin. */
const standing =
  (path: string) =>
  (x: number, y: number, height: number, fill: string, mirrored = false) => {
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

export const child = standing(
  "M0-100a12 12 0 1 1-.1 0zM-6-76c-7 2-9 6-10 13l-8 38 10 2 2 23h9l2-20 3 20h9l2-23 10-2-8-38c-1-7-4-11-10-13z",
);

export const dog = standing(
  "M-70-62c10 10 18 10 28 8l62-2 16-26 4-14 10 12 22 8-2 12-20 2-12 20-4 14 2 28h-10l-6-30-50-2-8 12 2 20h-10l-4-24-10-18c-8-2-14-10-16-20z",
);

export const mule = standing(
  "M-62-68c8-10 24-10 36-8l10-8c4-6 30-6 34 0l8 8 16-14 6-22 5 1 1 10 20 20-6 8-16-4-12 22-2 18 1 39h-7l-7-38-46-2-6 16 2 24h-7l-6-24-6-20-8 20-6-2z",
);

const FLOCK = [
  [0, 0, 1],
  [-1.2, 0.6, 0.84],
  [-2.3, 1.4, 0.72],
  [1.2, 0.7, 0.78],
] as const;

/** A few birds in formation behind the one at (x, y). */
export const birds = (x: number, y: number, span: number, colour: string) =>
  `<path fill="none" stroke="${colour}" stroke-width="1.3" stroke-linecap="round" d="${FLOCK.map(([dx, dy, size]) => {
    const wing = (span * size) / 2;
    const tips = `${n(wing * 0.5)} ${n(-wing * 0.5)} ${n(wing)}`;
    return `M${n(x + dx * span - wing)} ${n(y + dy * span)}q${tips} ${n(wing * 0.3)}q${tips} ${n(-wing * 0.3)}`;
  }).join("")}"/>`;
