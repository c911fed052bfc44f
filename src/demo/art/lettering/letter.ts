import { type Canvas, n } from "../canvas";
import { type Wordmark, wordmarks } from "./wordmarks";

export type WordmarkName = keyof typeof wordmarks;

/** A title centred on `x`, its upper edge at `y`. */
export const letter = (name: WordmarkName, x: number, y: number, width: number, fill: string) => {
  const mark: Wordmark = wordmarks[name];
  const scale = width / mark.width;
  return `<path fill="${fill}" transform="translate(${n(x - width / 2)} ${n(y)})scale(${Math.round(scale * 1000) / 1000})" d="${mark.path}"/>`;
};

export const heightOf = (name: WordmarkName, width: number) => (wordmarks[name].height * width) / wordmarks[name].width;

/** The title on a poster, in parts of the canvas. */
export const title = (c: Canvas, name: WordmarkName, y: number, width: number, fill: string) =>
  letter(name, c.w / 2, c.h * y, c.w * width, fill);
