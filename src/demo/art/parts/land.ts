/*
 * Makes ground from a few corner points. `land` scales them to the canvas, lets `subdivide` add
 * random points between them, joins them by lines or curves and closes the shape along the lower
 * edge. `range` invents such corners from a seed, for a horizon that need not be planned.
 */
import { type Canvas, n, type Point, pointsOf } from "../canvas";
import { randomOf } from "../random";

const subdivide = (points: readonly Point[], rough: number, next: () => number): Point[] =>
  points.flatMap((point, index) => {
    const following = points[index + 1];
    if (!following) return [point];
    // The stray depends on this distance, so each pass adds finer detail than the last. Splitting
    // at 35% to 65% keeps the points in order from left to right.
    const step = following[0] - point[0];
    const middle: Point = [
      point[0] + step * (0.35 + next() * 0.3),
      (point[1] + following[1]) / 2 + (next() - 0.5) * step * rough,
    ];
    return [point, middle];
  });

const line = (points: readonly Point[]) => points.map(([x, y]) => `L${n(x)} ${n(y)}`).join("");

/**
 * The points serve as handles and the curve passes through the midpoints between them, which makes
 * the joins smooth. It stops halfway to the last point; `land` adds the remaining line.
 */
const curve = (points: readonly Point[]) =>
  points
    .slice(1)
    .map(([x, y], index) => {
      const [fromX, fromY] = points[index]!;
      return `Q${n(fromX)} ${n(fromY)} ${n((fromX + x) / 2)} ${n((fromY + y) / 2)}`;
    })
    .join("");

type Shape = {
  seed?: string;
  /** How far the line strays from its corner points; 0 draws them straight. */
  rough?: number;
  /**
   * Number of passes, each of which nearly doubles the points: 3 corners become 5, 9 and then 17.
   */
  detail?: number;
  smooth?: boolean;
};

/** Ground with the given horizon, in parts of the canvas, down to the lower edge. */
export const land = (c: Canvas, fill: string, horizon: string | readonly Point[], shape: Shape = {}) => {
  const { seed = "land", rough = 0.5, detail = 3, smooth = false } = shape;
  const random = randomOf(seed);
  const corners = typeof horizon === "string" ? pointsOf(horizon) : horizon;
  let points: Point[] = corners.map(([x, y]) => [x * c.w, y * c.h]);
  // `next` is handed over without its object, so it has to work without `this`.
  for (let round = 0; round < detail; round++) points = subdivide(points, rough, random.next);
  const [left, right] = [points[0]!, points.at(-1)!];
  const edge = smooth ? `${curve(points)}L${c.w} ${n(right[1])}` : line(points.slice(1));
  return `<path fill="${fill}" d="M${n(left[0])} ${n(left[1])}${edge}V${c.h}H0z"/>`;
};

/** A horizon that nobody planned: `count` peaks around the height `y`. */
export const range = (seed: string, y: number, rise: number, count: number): Point[] => {
  const random = randomOf(seed);
  // Odd points are peaks, even ones valleys and both ends. With y 0.62, rise 0.08 and 2 peaks, the
  // five points lie 0.25 apart and the peaks between 0.54 and 0.58, as a smaller y is higher.
  return Array.from({ length: count * 2 + 1 }, (_, index) => [
    index / (count * 2),
    y - (index % 2 ? random.between(0.5, 1) : random.between(-0.1, 0.3)) * rise,
  ]);
};
