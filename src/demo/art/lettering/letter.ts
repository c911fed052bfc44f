import { type Canvas, createCanvas, n } from "../canvas";
import { type Wordmark, wordmarks } from "./wordmarks";

export type WordmarkName = keyof typeof wordmarks;

const lettering = ({ path, stroke }: Wordmark, fill: string) =>
  `fill="${fill}"${stroke ? ` stroke="${fill}" stroke-width="${stroke}"` : ""} d="${path}"`;

/** The title on a poster: centred, its upper edge at `y`, both in parts of the canvas. */
export const title = (c: Canvas, name: WordmarkName, y: number, width: number, fill: string) => {
  const mark = wordmarks[name];
  const scale = Math.round((1000 * width * c.w) / mark.width) / 1000;
  const left = n((c.w * (1 - width)) / 2);
  return `<path transform="translate(${left} ${n(c.h * y)})scale(${scale})" ${lettering(mark, fill)}/>`;
};

const MARGIN = 8;

/** The title alone, for the interface to lay over a picture. */
export const logo = (name: WordmarkName, width: number, fill: string) => {
  const { width: w, height: h } = wordmarks[name];
  const c = createCanvas(w + MARGIN * 2, h + MARGIN * 2);
  return c.finish(width, `<path transform="translate(${MARGIN} ${MARGIN})" ${lettering(wordmarks[name], fill)}/>`);
};
