import { n } from "../canvas";
import type { Face } from "./faces";

type Line = {
  /** Of the line's middle. */
  x: number;
  /** Of the line that the letters stand on. */
  y: number;
  /** Of its capitals. */
  height: number;
  /** At most so wide: a longer text gets smaller. */
  width?: number;
  fill: string;
  /** Between letters, in parts of their height. */
  spacing?: number;
};

/** A line of capitals, centred. */
export const write = (face: Face, text: string, { x, y, height, width, fill, spacing = 0 }: Line) => {
  let end = 0;
  const letters = [...text.toUpperCase()].map((letter) => {
    const [advance, path] = face.letters[letter] ?? [face.space, ""];
    const at = end;
    end += advance + spacing * 100;
    return path && `<path transform="translate(${n(at)})" d="${path}"/>`;
  });
  const length = end - spacing * 100;
  const scale = Math.min(height / 100, width ? width / length : Number.POSITIVE_INFINITY);
  const left = n(x - (length * scale) / 2);
  return `<g fill="${fill}" transform="translate(${left} ${n(y)})scale(${Math.round(scale * 1000) / 1000})">${letters.join("")}</g>`;
};
