/*
 * Builds a city of see-through towers by laying sheets of panes over each other, far ones first.
 * Each sheet is a list of towers given as shares of the canvas, and the floors lie further apart
 * in the nearer sheets, which gives the depth. What is drawn between two sheets, such as the dark
 * room or a bank of clouds, shows through the panes in front of it. The order in the arrays is
 * therefore part of the picture.
 */
import { type Canvas, n, numbersOf } from "../canvas";
import { title } from "../lettering/letter";
import { calm } from "../parts/finish";
import { land } from "../parts/land";
import { disc, glow, mist, sky } from "../parts/sky";
import { randomOf } from "../random";
import type { World } from "../scene";

/** Towers of clear glass, each given as "left top width". They show what stands behind them. */
const panes = (c: Canvas, places: string, tint: string, edge: string, storey: number) => {
  // Opacity falls from .55 at the top to .05 at the foot, so towers dissolve downwards. `tint`
  // must be a bare colour, since position and opacity are appended.
  const glass = c.down(`${tint} 0 .55`, `${tint} 70 .16`, `${tint} 100 .05`);
  // A number left out counts as 0, so a missing width gives a tower with no breadth. A negative
  // left is fine: -.06 with width .26 shows up to .2.
  return numbersOf(places)
    .map(([left = 0, top = 0, width = 0]) => {
      const x = left * c.w;
      const y = top * c.h;
      // The outline runs 2 units past the bottom and is left open, so no edge is stroked along the
      // foot.
      const w = width * c.w;
      let floors = "";
      // `storey` must be above zero or this never ends. It starts one storey down because the
      // outline already draws the roof: with top 180, storey 13 and a height of 600, lines run
      // from 193 to 570.
      for (let level = y + storey; level < c.h * 0.96; level += storey) floors += `M${n(x)} ${n(level)}h${n(w)}`;
      return (
        `<path fill="${glass}" stroke="${edge}" stroke-opacity=".7" d="M${n(x)} ${c.h + 2}V${n(y)}h${n(w)}V${c.h + 2}"/>` +
        `<path stroke="${edge}" stroke-opacity=".22" stroke-width=".8" d="${floors}M${n(x + w * 0.62)} ${n(y)}V${c.h}"/>`
      );
    })
    .join("");
};

/** The only room in the city that nobody can see into. */
const darkRoom = (c: Canvas, x: number, y: number, size: number) =>
  glow(c, x + size / 2, y + size / 2, size * 2.2, "#0a1620", 0.5) +
  `<path fill="#0a1218" d="M${n(x)} ${n(y)}h${n(size)}v${n(size)}h${n(-size)}z"/>` +
  `<path fill="#ffcf8a" d="M${n(x + size * 0.46)} ${n(y + size * 0.4)}h${n(size * 0.07)}v${n(size * 0.22)}h${n(-size * 0.07)}z"/>`;

/** Heaps with flat feet: a few large heads, small ones between them. */
const clouds = (c: Canvas, y: number, lump: number, color: string, shade: string, seed: string) => {
  // All heads and the flat bank go into one path, so overlaps do not show and one gradient covers
  // the whole cloud.
  const random = randomOf(seed);
  let heads = "";
  // Starts left of the canvas and runs a lump past the right edge, so that no gap opens at either
  // side.
  for (let x = -lump * 0.3; x < c.w + lump; x += lump * random.between(0.35, 0.7)) {
    const radius = lump * random.pick([0.24, 0.34, 0.5, 0.62]);
    // Half the radius lies above y + 0.2 lump and half below. The smallest head, 0.24, thus ends
    // at y + 0.32 lump, just inside the bank that starts at 0.31. A radius under 0.22 would float
    // above it.
    const top = y + lump * 0.2 - radius * 0.5;
    heads += `M${n(x - radius)} ${n(top + radius)}a${n(radius)} ${n(radius)} 0 1 1 ${n(radius * 2)} 0z`;
  }
  return `<path fill="${c.down(color, `${shade} 55`)}" d="${heads}M0 ${n(y + lump * 0.31)}h${c.w}V${c.h}H0z"/>`;
};

/**
 * On the poster the dark room at 226 lies inside the second sheet's tower that starts at .56, or
 * 224 of 400. The two must move together.
 */
export const glasscity: World = {
  "poster-glasscity": (c) =>
    [
      sky(c, "#f3c9b6 0", "#dfc4bf 25", "#86b3bd 55", "#1e4c5e 85", "#0d2a38"),
      disc(276, 170, 62, c.down("#fff5e6", "#ffd2b0"), 0.9),
      panes(c, ".02 .3 .2, .68 .36 .24, .3 .2 .18", "#ffffff", "#ffffff", 13),
      panes(c, ".14 .42 .26, .56 .28 .2, .84 .5 .24", "#bfe9f2", "#f2fdff", 17),
      darkRoom(c, 226, 236, 46),
      panes(c, "-.06 .58 .26, .36 .52 .3", "#8fd0e0", "#dff8ff", 22),
      mist(c, c.h, c.h * 0.5, "#0b2836", 0.85),
      title(c, "glasscity", 0.76, 0.62, "#f5feff"),
    ].join(""),
  "backdrop-glasscity": (c) =>
    [
      sky(c, "#123240 0", "#44808e 24", "#efb69c 48", "#4f8796 74", "#0d2a38"),
      disc(610, 180, 74, c.down("#ffe9d0", "#f3a98a"), 0.9),
      panes(c, ".36 .34 .1, .5 .18 .1, .78 .22 .12, .92 .4 .1", "#ffffff", "#ffffff", 11),
      panes(c, ".42 .44 .12, .64 .14 .12, .84 .5 .13", "#bfe9f2", "#f2fdff", 15),
      darkRoom(c, 540, 176, 44),
      panes(c, ".3 .66 .14, .56 .5 .16, .74 .62 .14", "#8fd0e0", "#dff8ff", 20),
      calm(c, "#07161f", 0.85),
    ].join(""),
  "sim-glasscity": (c) =>
    [
      sky(c, "#3b6f9c 0", "#8fb9cf 30", "#f7d9c4 58", "#ffc9a8"),
      disc(150, 250, 54, "#fff6e2", 0.95),
      glow(c, 150, 250, 200, "#fff1d0", 0.6),
      clouds(c, 372, 60, "#ffe9dc", "#f0b9ae", "far"),
      panes(c, ".5 .3 .12, .66 .2 .14, .78 .4 .14", "#ffffff", "#ffffff", 12),
      panes(c, ".58 .44 .14", "#d9f2fa", "#ffffff", 16),
      clouds(c, 424, 90, "#fff8f2", "#e2a9b0", "middle"),
      clouds(c, 492, 130, "#ffffff", "#9fb4d4", "near"),
      land(c, "#5c7ba8", "0 1, 1 1", { detail: 0 }),
    ].join(""),
};
