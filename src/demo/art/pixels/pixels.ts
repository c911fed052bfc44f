/** A drawing in squares, a line of signs for each row. "." is nothing. */
export type Pixels = readonly string[];

type Placed = { x: number; y: number; size: number; colors: Readonly<Record<string, string>> };

/** One path a colour: squares of one colour that stand side by side are drawn at once. */
export const draw = (pixels: Pixels, { x, y, size, colors }: Placed) => {
  const paths = new Map<string, string>();
  pixels.forEach((line, row) => {
    for (const { 0: run, index } of line.matchAll(/([^.])\1*/g))
      paths.set(run[0]!, `${paths.get(run[0]!) ?? ""}M${index} ${row}h${run.length}v1h-${run.length}z`);
  });
  const drawn = [...paths].map(([sign, path]) => `<path fill="${colors[sign]}" d="${path}"/>`);
  return `<g transform="translate(${x} ${y})scale(${size})">${drawn.join("")}</g>`;
};
