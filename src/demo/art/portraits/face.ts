/*
 * Draws a face from its traits as layers of SVG, in fixed coordinates around x = 200. Light skin
 * fills the outline, and one shape of shade over the right side models nose and lips. The order of
 * the layers carries the effect, so parts cannot be moved freely.
 */
import { mix } from "../color";
import type { Traits } from "./traits";

/**
 * Shares its right edge and chin with the shadow below; if one is changed, the other has to
 * follow, or a rim shows.
 */
const OUTLINE =
  "M200 136C246 136 262 172 261 220C260 268 238 322 200 326C162 322 140 268 139 220C138 172 154 136 200 136z";

/** The edge of the shadow runs down the forehead, along the nose and over the lips: it draws the face. */
const SHADOW =
  "M210 136C246 140 262 172 261 220C260 268 238 322 200 326C206 318 206 312 204 306C199 303 199 299 204 296C199 292 199 288 204 285C205 281 203 277 206 272C198 271 191 268 193 261C198 248 205 236 207 214C206 190 214 160 210 136z";

/**
 * White, iris and lid are placed from the middle `x`. The glasses have their rings at the same 171
 * and 230, so eyes and rings must move together.
 */
const eye = (x: number, ink: string, white: string) =>
  `<path fill="${white}" d="M${x - 14} 223q13-11 28-1-13 9-28 1z"/><circle cx="${x}" cy="221.5" r="5.6" fill="${ink}"/><path fill="none" stroke="${ink}" stroke-width="3" stroke-linecap="round" d="M${x - 15} 223q14-13 30-2"/>`;

export const face = ({ skin, hair, hairColor, beard, glasses }: Traits) => {
  const ink = mix(skin.shade, "#120a0c", 0.75);
  // Under a scarf, `hairColor` may be any cloth colour, such as violet, so the brows take the ink
  // instead.
  const brow = hair === "scarf" ? ink : mix(hairColor, ink, 0.45);
  // The left eye lies in the light and comes before the shadow; the right one comes after it, with
  // a darker white, or the shade would cover it. A beard hides the first mouth, so lips are drawn
  // again on top, and the shadow is thinned from 0.92 to 0.62 to let the beard's colour through.
  return [
    `<path fill="${skin.light}" d="${OUTLINE}"/>`,
    eye(171, ink, mix(skin.light, "#ffffff", 0.65)),
    `<path fill="${skin.lips}" d="M180 291q12-7 20-4 8-3 18 4-8 13-19 13-12 0-19-13z"/><path fill="none" stroke="${ink}" stroke-opacity=".6" stroke-width="1.6" d="M180 291q20 4 38 0"/>`,
    beard
      ? `<path fill="${hairColor}" d="${beard === "full" ? "M140 232c4 30 10 42 22 42 10 0 22-8 38-8s28 8 38 8c12 0 18-12 22-42 4 70-22 128-60 130-38-2-64-60-60-130z" : "M141 240c4 26 12 38 24 38 10 0 20-7 35-7s25 7 35 7c12 0 20-12 24-38-2 50-24 92-59 94-35-2-57-44-59-94z"}"/><path fill="${skin.lips}" d="M182 291q10-5 18-3 8-2 18 3-8 9-18 9t-18-9z"/>`
      : "",
    `<path fill="${skin.shade}" opacity="${beard ? 0.62 : 0.92}" d="${SHADOW}"/>`,
    eye(230, ink, mix(skin.shade, "#ffffff", 0.3)),
    `<path fill="none" stroke="${brow}" stroke-width="6" stroke-linecap="round" d="M153 205q16-11 34-3M215 202q18-8 32 3"/>`,
    glasses
      ? `<g fill="#fff" fill-opacity=".1" stroke="#1a1416" stroke-width="3.5"><circle cx="171" cy="223" r="24"/><circle cx="230" cy="223" r="24"/><path fill="none" d="M195 220q6-5 11 0M147 219l-9-4M254 219l7-4"/></g>`
      : "",
  ].join("");
};
