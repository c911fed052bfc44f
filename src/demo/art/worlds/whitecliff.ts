/*
 * Draws one poster as a string of SVG elements. The entry at the bottom lists sky, water, cliff,
 * houses and cable car from back to front, and SVG paints them in that order, so moving an item
 * changes what covers what. The local helpers return markup for one object, with gradient fills
 * asked of the canvas they are given. Coordinates are in a space 400 wide and 600 high, with y
 * growing downwards.
 */
import type { Canvas } from "../canvas";
import { house } from "../parts/buildings";
import { birds } from "../parts/figures";
import { disc, glow, moon, sky, stars } from "../parts/sky";
import { shimmer } from "../parts/water";
import type { World } from "../scene";

/**
 * The point (x, y) is where the cabin hangs, not its middle: the body begins 7 below it and
 * reaches 15 to either side. The glow comes first so that the body is painted over it.
 */
const cabin = (c: Canvas, x: number, y: number) =>
  glow(c, x, y + 16, 46, "#ffd07a", 0.9) +
  `<path stroke="#22304f" stroke-width="1.6" d="M${x} ${y}v8"/><path fill="#b8452f" d="M${x - 15} ${y + 11}q0-4 4-4h22q4 0 4 4v19q0 3-3 3h-24q-3 0-3-3z"/><path fill="#ffe9ae" d="M${x - 11} ${y + 12}h9v10h-9zM${x + 2} ${y + 12}h9v10h-9z"/>`;

/**
 * The face is drawn in relative steps that must add up: from 400,262 they come down to 194,600,
 * and `h206` then lands on x 400 at the bottom edge. The shaded strip walks the same left edge
 * back up in reverse, six units further left, so a change to one outline has to be made in the
 * other too.
 */
const chalk = (c: Canvas) => {
  const face = "M400 262L232 268l-8 10 6 34-10 30 9 46-13 38 8 44-14 36 4 34-20 60h206z";
  return (
    `<path fill="${c.across("#c8cfe6", "#f2efe8 24", "#a9b2d2")}" d="${face}"/>` +
    `<path fill="#8f9ac4" opacity=".55" d="M262 268l-6 50 12 40-10 62 12 52-16 60 4 68h-70l20-60-4-34 14-36-8-44 13-38-9-46 10-30-6-34 8-10z"/>` +
    `<path fill="none" stroke="#7d88b6" stroke-opacity=".5" stroke-width="1.4" d="M229 330q60 9 171 1M222 392q80 10 178 0M220 452q70 12 180 3M212 512q90 12 188 2"/>`
  );
};

/**
 * The cable runs straight from 236,256 to 0,452. At x 128 it is at 256 + 108 × 196 / 236, about
 * 346, which is where the cabin hangs; move one and the other must follow. The small disc comes
 * last and covers the cable's upper end.
 */
export const whitecliff: World = {
  "poster-whitecliff": (c) =>
    [
      sky(c, "#17224a 0", "#3a4a86 26", "#a47ba6 50", "#f2b9a0 68"),
      stars(c, "chalk", 80, 220),
      moon(c, 118, 150, 44, "#fff4d8", "#f6cfb0"),
      birds(176, 226, 15, "#2c3a6a"),
      `<path fill="${c.down("#d99aa0", "#5a5f9c 28", "#1c2850")}" d="M0 408h400v192H0z"/>`,
      shimmer(118, 412, 92, 150, "#fff0d0", "chalk"),
      chalk(c),
      `<path fill="#4f7064" d="M224 271l76-9 100-3v14l-172 8z"/>`,
      house(262, 268, 32, "#f4e6d0", "#7a3340", "#ffce6e"),
      house(352, 264, 36, "#e9dccd", "#2f4470", "#ffce6e"),
      `<path stroke="#3a3f58" stroke-width="1.4" d="M296 266v-9M304 266v-9M312 266v-9M320 266v-9M294 260h28"/>`,
      `<path stroke="#22304f" stroke-width="1.2" d="M236 256L0 452"/>`,
      cabin(c, 128, 346),
      disc(236, 256, 2.4, "#22304f"),
    ].join(""),
};
