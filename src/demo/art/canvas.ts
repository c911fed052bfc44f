/** One decimal, and no leading zero: short numbers keep a drawing small. */
export const n = (value: number) => String(Math.round(value * 10) / 10).replace(/^(-?)0\./, "$1.");

export type Point = readonly [x: number, y: number];

/** "0 .5, 1 .6" gives [[0, 0.5], [1, 0.6]]. */
export const numbersOf = (text: string) => text.split(",").map((group) => group.trim().split(" ").map(Number));

export const pointsOf = (text: string) => numbersOf(text) as unknown as Point[];

/** "#f80", or "#f80 40" at 40 %, or "#f80 40 .5" at half opacity. Without a place, stops are spread evenly. */
type Stop = string;

export type Canvas = {
  w: number;
  h: number;
  /** Whether it lies under the interface's text: its left third and its bottom then stay calm. */
  wide: boolean;
  down(...stops: Stop[]): string;
  across(...stops: Stop[]): string;
  /** From the middle outwards. */
  outwards(...stops: Stop[]): string;
  /** Keeps a definition for the drawing and answers the id to refer to it by. */
  define(element: (id: string) => string): string;
  finish(width: number, body: string): string;
};

const toStops = (stops: readonly Stop[]) =>
  stops
    .map((stop, index) => {
      const [color, place = n((100 * index) / (stops.length - 1)), opacity] = stop.split(" ");
      const seen = opacity === undefined ? "" : ` stop-opacity="${opacity}"`;
      return `<stop offset="${place}%" stop-color="${color}"${seen}/>`;
    })
    .join("");

export const createCanvas = (w: number, h: number): Canvas => {
  const definitions: string[] = [];
  const define: Canvas["define"] = (element) => {
    const id = `d${definitions.length}`;
    definitions.push(element(id));
    return id;
  };
  const paint = (element: (id: string) => string) => `url(#${define(element)})`;
  return {
    w,
    h,
    wide: w > h,
    define,
    down: (...stops) => paint((id) => `<linearGradient id="${id}" x2="0" y2="1">${toStops(stops)}</linearGradient>`),
    across: (...stops) => paint((id) => `<linearGradient id="${id}">${toStops(stops)}</linearGradient>`),
    outwards: (...stops) => paint((id) => `<radialGradient id="${id}">${toStops(stops)}</radialGradient>`),
    finish: (width, body) =>
      `<svg xmlns="http://www.w3.org/2000/svg" width="${n(width)}" height="${n((width * h) / w)}" viewBox="0 0 ${w} ${h}">` +
      `${definitions.length ? `<defs>${definitions.join("")}</defs>` : ""}${body}</svg>`,
  };
};
