/*
 * Draws two worlds of ice and sky. The first puts ready-made aurora strings into a shared frozen
 * landscape and adds planes, cracks, open water or figures on top. The second splits the canvas at
 * one upright line into night and morning, with half a moon and half a sun meeting on it. In both,
 * the landscape must come first, because its sky fills the background, and lettering or `calm`
 * comes last.
 */
import type { Canvas } from "../canvas";
import { narrow } from "../lettering/faces";
import { title } from "../lettering/letter";
import { write } from "../lettering/write";
import { aurora } from "../parts/aurora";
import { skiPlane } from "../parts/boats";
import { dog, wanderer } from "../parts/figures";
import { calm } from "../parts/finish";
import { land, range } from "../parts/land";
import { glow, mist, sky, stars } from "../parts/sky";
import { winding } from "../parts/water";
import type { World } from "../scene";

const GREEN = ["#e6fff0", "#4fe3a6", "#3a7bd8"] as const;
const VIOLET = ["#d7fff5", "#37b8b0", "#7a4fd0"] as const;
/**
 * The ice fades to this colour at the bottom, and figures and planes are filled with it, so the
 * foreground stays one dark tone.
 */
const BLACK = "#030811";

/**
 * `lights` is finished SVG, made by the caller before this runs. It is placed after the stars and
 * before the far range, whose peaks then cut off its lower part. `ground` moves range, mist and
 * ice together, but the sky's stops stay where they are.
 */
const ice = (c: Canvas, seed: string, lights: string, ground = 0.68) =>
  [
    sky(c, "#030a18 0", "#07203a 38", "#14506a 66", "#5fc7b8 72"),
    stars(c, seed, 130, c.h * 0.6),
    lights,
    land(c, c.down("#12405a", "#5fb5b0 50"), range(seed, ground - 0.01, 0.1, 5), { seed, rough: 0.7 }),
    mist(c, c.h * ground, c.h * 0.08, "#aef5e0", 0.4),
    land(
      c,
      c.down("#9fe6d8", "#2f7f92 18", "#0d3348 55", BLACK),
      [
        [0, ground],
        [0.5, ground + 0.005],
        [1, ground],
      ],
      { seed, rough: 0.01 },
    ),
  ].join("");

/**
 * Two cracks from nearly the same point, one drifting left by 0.2 of the width and one right by
 * 0.34, both widening to the bottom edge. Callers pass a `y` 0.01 below the ground, 0.69 for 0.68,
 * so that the cracks start on the ice.
 */
const cracks = (c: Canvas, x: number, y: number) =>
  winding(c, "#d9fff4", { x, y, width: 0.5 }, { x: x - c.w * 0.2, y: c.h, width: 5 }, c.w * 0.05, 2.5) +
  winding(c, "#8fe0d4", { x: x + 20, y, width: 0.4 }, { x: x + c.w * 0.34, y: c.h, width: 4 }, c.w * 0.06, 3);

/**
 * In the thaw the ground rises to 0.5, and the black winding starts at that same level and widens
 * to 0.8 of the canvas as open water. The three figures shrink from 64 to 50 as their feet go up
 * from 0.7 to 0.665, which sets them in a receding row.
 */
export const northlight: World = {
  "poster-northlight": (c) =>
    ice(
      c,
      "north",
      aurora(c, "-.05 .5, .2 .58, .42 .44, .66 .56, .84 .47, 1.05 .52", c.h * 0.42, GREEN) +
        aurora(c, "-.05 .3, .3 .38, .62 .26, 1.05 .36", c.h * 0.26, VIOLET, 0.6),
    ) +
    cracks(c, c.w * 0.5, c.h * 0.69) +
    skiPlane(c.w * 0.72, c.h * 0.735, 70, BLACK) +
    glow(c, c.w * 0.46, c.h * 0.86, 90, "#7ff0d0", 0.25, 0.16) +
    wanderer(c.w * 0.46, c.h * 0.86, 74, BLACK) +
    title(c, "northlight", 0.085, 0.8, "#eafff8"),
  "backdrop-northlight": (c) =>
    ice(
      c,
      "wide",
      aurora(c, ".1 .2, .36 .52, .56 .4, .74 .56, .9 .4, 1.05 .5", c.h * 0.5, GREEN) +
        aurora(c, ".3 .24, .6 .32, .8 .2, 1.05 .3", c.h * 0.3, VIOLET, 0.6),
    ) +
    skiPlane(c.w * 0.84, c.h * 0.745, 84, BLACK) +
    wanderer(c.w * 0.7, c.h * 0.84, 70, BLACK) +
    calm(c, BLACK),
  "thumb-northlight": (c) =>
    ice(c, "thumb", aurora(c, ".2 .6, .5 .5, .7 .62, .86 .4, 1.05 .5", c.h * 0.6, GREEN), 0.74) +
    wanderer(c.w * 0.66, c.h * 0.95, 170, BLACK) +
    calm(c, BLACK, 0.6),
  "trailer-northlight1": (c) =>
    ice(c, "t1", aurora(c, "-.05 .3, .3 .6, .55 .36, .8 .58, 1.05 .3", c.h * 0.5, VIOLET)) +
    skiPlane(c.w * 0.56, c.h * 0.8, 190, BLACK) +
    calm(c, BLACK, 0.5),
  "trailer-northlight2": (c) =>
    ice(c, "t2", aurora(c, ".3 .1, .56 .58, .7 .5, 1.05 .62", c.h * 0.5, GREEN, 0.8), 0.6) +
    cracks(c, c.w * 0.6, c.h * 0.61) +
    wanderer(c.w * 0.6, c.h * 0.72, 44, BLACK) +
    calm(c, BLACK, 0.5),
  "sim-northlight3": (c) =>
    ice(c, "thaw", aurora(c, "-.05 .36, .3 .46, .62 .36, 1.05 .44", c.h * 0.3, VIOLET, 0.7), 0.5) +
    winding(
      c,
      BLACK,
      { x: c.w * 0.56, y: c.h * 0.5, width: 2 },
      { x: c.w * 0.5, y: c.h, width: c.w * 0.8 },
      c.w * 0.04,
    ) +
    glow(c, c.w * 0.52, c.h * 0.84, c.w * 0.25, "#7ff0d0", 0.7, 0.7) +
    wanderer(c.w * 0.2, c.h * 0.7, 64, BLACK) +
    wanderer(c.w * 0.28, c.h * 0.68, 56, BLACK) +
    wanderer(c.w * 0.35, c.h * 0.665, 50, BLACK) +
    write(narrow, "Thaw", { x: c.w / 2, y: c.h * 0.19, height: c.h * 0.09, fill: "#eafff8", spacing: 0.5 }),
  "trailer-northlight3": (c) =>
    ice(c, "t3", aurora(c, "-.05 .62, .4 .56, .7 .62, 1.05 .55", c.h * 0.3, VIOLET, 0.8), 0.7) +
    wanderer(c.w * 0.5, c.h * 0.84, 80, BLACK) +
    wanderer(c.w * 0.58, c.h * 0.83, 72, BLACK) +
    wanderer(c.w * 0.67, c.h * 0.85, 86, BLACK) +
    calm(c, BLACK, 0.5),
};

/** Today and tomorrow meet on one line, which also parts the moon from the sun. */
const meridianLine = (c: Canvas, x: number) => {
  // The ground is painted after the disc. On a wide canvas the disc reaches 0.42 + 0.26 = 0.68, so
  // its lowest 0.02 is hidden as if it were setting. On a tall one it ends at 0.36 + 0.19 = 0.55
  // and hangs free.
  const ground = c.h * 0.66;
  const radius = c.h * (c.wide ? 0.26 : 0.19);
  const centre = c.h * (c.wide ? 0.42 : 0.36);
  // An arc from the top of the circle to its bottom, closed along the line. Sweep 1 runs clockwise
  // through the right side, the sun, and sweep 0 through the left, the moon.
  const half = (sweep: 0 | 1) => `M${x} ${centre - radius}A${radius} ${radius} 0 0 ${sweep} ${x} ${centre + radius}z`;
  // Night fills the whole canvas and the stars are strewn over it. Morning is then painted from
  // `x` to the right edge and covers the stars there, so they remain on the night side.
  const night = c.down("#060b1e", "#1c2d5c 70", "#46609a");
  const morning = c.down("#e8927c", "#f6c3a0 55", "#fde9cf");
  return [
    `<path fill="${night}" d="M0 0h${c.w}v${c.h}H0z"/>`,
    stars(c, "meridian", 90, c.h * 0.6),
    `<path fill="${morning}" d="M${x} 0H${c.w}v${c.h}H${x}z"/>`,
    `<path fill="${c.down("#f2f5ff", "#8ea4d6")}" d="${half(0)}"/><path fill="${c.down("#e4503f", "#f47a52")}" d="${half(1)}"/>`,
    `<path fill="${c.down("#5d78b4", "#1a2a55 50", "#070c1e")}" d="M0 ${ground}H${x}V${c.h}H0z"/>`,
    `<path fill="${c.down("#fff6e6", "#f3b99c 50", "#b75f56")}" d="M${x} ${ground}H${c.w}V${c.h}H${x}z"/>`,
    `<path stroke="#fff" stroke-width="1.2" opacity=".8" d="M${x} 0V${c.h}"/>`,
  ].join("");
};

/**
 * The line's `x` divides the pair: on the first canvas the dog stands 38 left of 200 and the
 * wanderer 24 right of it. The wanderer's shadow is a path with fixed numbers that starts 2 left
 * of and 2 above the feet, so it must be moved by hand with the figure. It is painted first to lie
 * beneath it.
 */
export const meridian: World = {
  "sim-northlight2": (c) =>
    meridianLine(c, 200) +
    `<path fill="#7c3440" opacity=".35" d="M222 486l84 30 8-8-76-28z"/>` +
    wanderer(224, 488, 76, "#1a1024") +
    dog(162, 492, 30, "#040713") +
    title(c, "meridian", 0.88, 0.7, "#fff"),
  "backdrop-northlight2": (c) =>
    meridianLine(c, 560) +
    `<path fill="#7c3440" opacity=".35" d="M590 366l110 34 8-6-104-34z"/>` +
    wanderer(592, 368, 74, "#1a1024") +
    dog(520, 372, 30, "#040713") +
    calm(c, "#050a1a"),
};
