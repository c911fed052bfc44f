/*
 * Makes a small logo from a station's name. The name seeds the generator, which picks a colour
 * first and a shape second; a paler tint of that colour serves as the second tone. Swapping the
 * picks, or changing the length or order of either list, gives existing stations other logos.
 */
import { mix } from "./color";
import { randomOf } from "./random";

const COLORS = ["#ff5d5d", "#ffb13d", "#ffe14d", "#5de08a", "#3fd0e8", "#6f9bff", "#b98cff", "#ff7fc0"] as const;

type Mark = (color: string, soft: string) => string;

/**
 * The shapes are drawn for a field of 160 by 100 with its middle at (80, 50). What reaches beyond
 * it is cut off by the view box.
 */
const MARKS: readonly Mark[] = [
  (color, soft) =>
    `<circle cx="60" cy="50" r="34" fill="${color}"/><circle cx="104" cy="50" r="34" fill="${soft}" fill-opacity=".78"/>`,
  (color, soft) =>
    `<path fill="${color}" d="M28 84 62 16h22L50 84z"/><path fill="${soft}" d="M70 84 104 16h22L92 84z"/>`,
  (color, soft) =>
    `<rect x="26" y="18" width="108" height="64" rx="20" fill="${color}"/><path fill="${soft}" d="m68 32 30 18-30 18z"/>`,
  (color, soft) =>
    `<g fill="none" stroke-width="13" stroke-linecap="round"><path stroke="${color}" d="M28 66q26-46 52 0t52 0"/>` +
    `<path stroke="${soft}" d="M28 42q26-46 52 0t52 0"/></g>`,
  (color, soft) =>
    `<path fill="${color}" d="M80 12 130 50 80 88 30 50z"/><path fill="${soft}" d="M80 34 102 50 80 66 58 50z"/>`,
  (color, soft) =>
    `<g fill="${color}"><rect x="30" y="50" width="20" height="34" rx="6"/><rect x="58" y="34" width="20" height="50" rx="6"/></g>` +
    `<g fill="${soft}"><rect x="86" y="16" width="20" height="68" rx="6"/><rect x="114" y="42" width="20" height="42" rx="6"/></g>`,
];

/** What a television station shows in the corner of its picture, always the same for the same name. */
export const stationMark = (name: string, width: number) => {
  const random = randomOf(name);
  const color = random.pick(COLORS);
  const mark = random.pick(MARKS)(color, mix(color, "#ffffff", 0.62));
  // 0.625 is 100 / 160, the shape of the view box: a width of 200 gives 125. Another ratio would
  // leave empty margins.
  const height = Math.round(width * 0.625);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 160 100">${mark}</svg>`;
};
