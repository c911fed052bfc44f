import { type Canvas, n } from "../canvas";
import { randomOf } from "../random";

/** The broken path of light below a moon or a lamp: narrow and dense far off, loose and wide near by. */
export const shimmer = (x: number, y: number, width: number, height: number, color: string, seed = "sea") => {
  const random = randomOf(seed);
  const rows = Math.round(height / 5) + 4;
  let near = "";
  let far = "";
  for (let row = 0; row < rows; row++) {
    const depth = row / rows;
    const reach = width * (0.25 + depth * 0.75) * random.between(0.3, 1);
    const left = x - reach / 2 + (random.next() - 0.5) * width * 0.35 * depth;
    const stroke = `M${n(left)} ${n(y + height * depth ** 1.5)}h${n(reach)}`;
    if (depth > 0.45) near += stroke;
    else far += stroke;
  }
  return (
    `<g stroke="${color}" stroke-linecap="round" fill="none"><path stroke-width="1" opacity=".75" d="${far}"/>` +
    `<path stroke-width="2" opacity=".45" d="${near}"/></g>`
  );
};

/** A road, river or seam that runs from far away (x, y) to the lower edge and widens on its way. */
export const winding = (
  _c: Canvas,
  fill: string,
  from: { x: number; y: number; width: number },
  to: { x: number; y: number; width: number },
  swing: number,
  bends = 1.5,
) => {
  const steps = 18;
  const edges = Array.from({ length: steps + 1 }, (_, index) => {
    const t = index / steps;
    const near = t ** 1.7;
    const middle = from.x + (to.x - from.x) * near + Math.sin(t ** 0.8 * bends * Math.PI * 2) * swing * (0.12 + near);
    const half = (from.width + (to.width - from.width) * near) / 2;
    return { y: from.y + (to.y - from.y) * near, left: middle - half, right: middle + half };
  });
  const side = (points: readonly (readonly [number, number])[]) =>
    points
      .slice(1)
      .map(([x, y], index) => {
        const [fromX, fromY] = points[index]!;
        return `Q${n(fromX)} ${n(fromY)} ${n((fromX + x) / 2)} ${n((fromY + y) / 2)}`;
      })
      .join("");
  const left = edges.map(({ left: x, y }) => [x, y] as const);
  const right = edges.map(({ right: x, y }) => [x, y] as const).reverse();
  return `<path fill="${fill}" d="M${n(left[0]![0])} ${n(left[0]![1])}${side(left)}L${n(right[0]![0])} ${n(right[0]![1])}${side(right)}z"/>`;
};
