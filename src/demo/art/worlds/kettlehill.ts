/*
 * Draws a snowy hill with a weather hut on its flat top and a road winding down to the viewer. The
 * position of the top drives the land's outline, the start of the road and the hut together. The
 * bus does not follow: its place is given in drawing units by each entry and must be set again
 * when the hill moves. Snow goes over the scene, and lettering or `calm` over the snow.
 */
import { type Canvas, n } from "../canvas";
import { title } from "../lettering/letter";
import { house } from "../parts/buildings";
import { calm } from "../parts/finish";
import { land } from "../parts/land";
import { disc, glow, sky, stars } from "../parts/sky";
import { firs } from "../parts/trees";
import { winding } from "../parts/water";
import type { World } from "../scene";

const INK = "#14323d";

/**
 * Drawn 100 units long around `x` and scaled to `length`, so 58 gives a factor of 0.58. The turn
 * of -4 degrees lifts the right end to suit the slope.
 */
const bus = (x: number, y: number, length: number) =>
  `<g transform="translate(${n(x)} ${n(y)})scale(${length / 100})rotate(-4)"><path fill="#f0b429" d="M-50-8v-30q0-8 8-8h84q8 0 8 8v30z"/><path fill="#c4861a" d="M-50-18h100v10H-50z"/><path fill="#fff3cf" d="M-43-38h14v13h-14zM-25-38h14v13h-14zM-7-38h14v13H-7zM11-38h14v13H11zM30-38h15v17H30z"/><circle cx="-28" cy="-6" r="8" fill="${INK}"/><circle cx="28" cy="-6" r="8" fill="${INK}"/></g>`;

/** A hut with instruments: a mast with turning cups and a white louvred box. */
const station = (x: number, y: number, size: number) =>
  house(x, y, size, "#8c2f2a", INK, "#ffd98a") +
  `<path fill="none" stroke="${INK}" stroke-width="${n(size * 0.035)}" d="M${n(x + size * 0.85)} ${n(y)}v${n(-size * 1.9)}m${n(-size * 0.26)} 0h${n(size * 0.52)}M${n(x + size * 0.85)} ${n(y - size * 1.5)}h${n(size * 0.4)}"/>` +
  disc(x + size * 0.59, y - size * 1.9, size * 0.07, INK) +
  disc(x + size * 1.11, y - size * 1.9, size * 0.07, INK) +
  `<path fill="#fdfdf8" stroke="${INK}" stroke-width="1.4" d="M${n(x - size * 1.1)} ${n(y + size * 0.12)}v${n(-size * 0.75)}h${n(size * 0.32)}v${n(size * 0.75)}m0${n(-size * 0.4)}h${n(-size * 0.32)}"/>`;

/**
 * `x` is in drawing units but `top` is a share of the height. Road and hut start at 0.015 and 0.02
 * below `top`, close to the summit's 0.01, so that they sit on the snow. The row of firs is
 * painted before the hill, which covers the trees it crosses.
 */
const hill = (c: Canvas, x: number, top: number) => {
  // The land's outline wants shares of the width, so 200 on a canvas of 400 becomes 0.5.
  const peak = x / c.w;
  // Half of it goes to each side of the peak. With peak 0.5 and 0.6 the outline runs 0, 0.2, 0.42,
  // 0.58, 0.8, 1. The points must stay in rising order, so the half has to exceed 0.08 and both
  // shoulders must stay inside 0 to 1.
  const reach = c.wide ? 0.34 : 0.6;
  return [
    sky(c, "#1f5563 0", "#5b9a9c 34", "#f3d9ae 68"),
    glow(c, x, c.h * top, c.h * 0.55, "#ffe9bd", 0.6),
    land(c, "#9cc3c0", "0 .66, .25 .58, .5 .66, .8 .57, 1 .64", { seed: "far", rough: 0.1, smooth: true }),
    firs("#4b8487", "kettle", [-10, c.w + 10], () => c.h * 0.74, c.h * 0.11, c.wide ? 40 : 20),
    land(
      c,
      c.down("#ffffff", "#cfe2e4 45", "#7fa9b4"),
      [
        [0, 0.88],
        [peak - reach * 0.5, top + 0.19],
        [peak - 0.08, top + 0.01],
        [peak + 0.08, top + 0.01],
        [peak + reach * 0.5, top + 0.17],
        [1, 0.8],
      ],
      { seed: "kettlehill", rough: 0.03, detail: 1, smooth: true },
    ),
    winding(
      c,
      c.down("#e3ecec", "#9dbcc4"),
      { x: x + 6, y: c.h * (top + 0.015), width: 5 },
      { x, y: c.h * 1.04, width: c.h * 0.11 },
      c.h * 0.15,
      1.9,
    ),
    station(x - c.h * 0.02, c.h * (top + 0.02), c.h * 0.075),
  ].join("");
};

/**
 * White stars spread over the full height serve as snowflakes. It has to come after the hill and
 * the bus for the flakes to fall in front of them.
 */
const snow = (c: Canvas) => stars(c, "snow", 110, c.h, "#ffffff");

export const kettlehill: World = {
  "poster-kettlehill": (c) =>
    hill(c, 200, 0.46) +
    bus(212, 452, 58) +
    firs(INK, "near", [290, 420], () => 606, 130, 4) +
    snow(c) +
    title(c, "kettlehill", 0.06, 0.5, "#fff6df"),
  "thumb-kettlehill": (c) => hill(c, 570, 0.4) + bus(592, 330, 62) + snow(c) + calm(c, "#0f2a34", 0.85),
};
