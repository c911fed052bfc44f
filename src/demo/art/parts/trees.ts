/*
 * Draws a row of firs as closed outlines in one filled path, their places and sizes fixed by the
 * seed.
 */
import { n } from "../canvas";
import { randomOf } from "../random";

/** Firs in one path. `ground` gives the height of the soil at an x. */
export const firs = (
  fill: string,
  seed: string,
  span: readonly [from: number, to: number],
  ground: (x: number) => number,
  height: number,
  count: number,
) => {
  const random = randomOf(seed);
  const trees = Array.from({ length: count }, (_, index) => {
    // Each tree keeps to its own share of the span, so none of it stays bare by chance: with 4
    // trees from 0 to 400, the second stands between 100 and 200.
    const x = span[0] + ((index + random.next()) / count) * (span[1] - span[0]);
    const tall = height * random.between(0.55, 1.1);
    const half = tall * random.between(0.15, 0.2);
    const step = tall / 4;
    const side = (sign: 1 | -1) =>
      [0.42, -0.2, 0.5, -0.24, 0.52].map((share, part) => `${n(sign * half * share)} ${n(part % 2 ? 0 : step * 1.3)}`);
    // The shares of `half` add up to 1, so the right edge ends at x + half. The left edge is the
    // same steps in reverse order with their signs turned, which leads back up to the top.
    return `M${n(x)} ${n(ground(x) - tall)}l${side(1).join(" ")}H${n(x - half)}l${side(-1)
      .reverse()
      .map((pair) => {
        const [dx, dy] = pair.split(" ").map(Number);
        return `${n(-dx!)} ${n(-dy!)}`;
      })
      .join(" ")}z`;
  });
  return `<path fill="${fill}" d="${trees.join("")}"/>`;
};
