/*
 * Draws a radio dish on a dark ridge under stars smeared into circles. The sky, trails and horizon
 * glow are built first around a given centre, then the dish is set down, and the land after it
 * hides its feet. The centre of the trails and the tilt of the dish are separate arguments which
 * have to be chosen together for the dish to face that point.
 */
import { type Canvas, n } from "../canvas";
import { title } from "../lettering/letter";
import { house } from "../parts/buildings";
import { person } from "../parts/figures";
import { calm } from "../parts/finish";
import { land } from "../parts/land";
import { disc, glow, sky } from "../parts/sky";
import { randomOf } from "../random";
import type { World } from "../scene";

/**
 * The front land ends in this colour, and the house, the person and the legs of the dish are
 * filled with it, so they join into one dark shape.
 */
const INK = "#07060f";

/** A long exposure: the stars circle the point that the dish listens to. */
const trails = (c: Canvas, x: number, y: number) => {
  // Each circle draws three dash lengths, an opacity and then the step to the next radius, in that
  // order. One more draw in between would shift all the values after it.
  const random = randomOf("farreach");
  let circles = "";
  // Runs to 0.95 of the canvas height, far enough for the outer circles to be cut by the edges.
  for (let radius = 14; radius < c.h * 0.95; radius += random.between(7, 15)) {
    // Lengths are multiples of the radius, so they are angles in radians: 0.25 to 1.1 is about 14
    // to 63 degrees on small and large circles alike. It is a function so that each use draws a
    // new value.
    const dash = () => n(radius * random.between(0.25, 1.1));
    circles += `<circle cx="${n(x)}" cy="${n(y)}" r="${n(radius)}" stroke-dasharray="${dash()} ${dash()} ${dash()} ${n(radius * 1.5)}" stroke-opacity="${n(random.between(0.2, 0.9))}"/>`;
  }
  return `<g fill="none" stroke="#d9d4ff" stroke-width="1.1" stroke-linecap="round">${circles}</g>`;
};

/**
 * Drawn at 100 units to a `size` of 100, with the feet 120 below the pivot. On the poster they
 * land at 352 + 1.2 * 136 = 515, behind the front land drawn next. `tilt` turns the inner group
 * alone, so the legs stay upright.
 */
const dish = (c: Canvas, x: number, y: number, size: number, tilt: number) =>
  `<g transform="translate(${n(x)} ${n(y)})scale(${Math.round(size * 10) / 1000})">` +
  `<path fill="${INK}" d="M-10 10L-44 120h14L0 60l30 60h14L10 10z"/><path stroke="${INK}" stroke-width="4" d="M-34 92L22 56M34 92L-22 56"/>` +
  `<g transform="rotate(${tilt})"><path fill="none" stroke="${INK}" stroke-width="3" d="M-66-14L0-84 66-14M0-84v70"/><circle cy="-86" r="7" fill="${INK}"/>` +
  `<path fill="${INK}" d="M-100-18Q-62 40 0 40t100-58Q0 12-100-18z"/><path fill="${c.across("#3d3566", "#8f7fc4 60", "#2a2350")}" d="M-100-18Q0-40 100-18 0 16-100-18z"/></g></g>`;

/**
 * `x` and `y` are the centre of the trails. On the poster it lies 60 right of and 172 above the
 * dish, about 19 degrees from upright, near the tilt of 24.
 */
const ridge = (c: Canvas, x: number, y: number) =>
  sky(c, "#0b0a1f 0", "#2a2154 45", "#7a3f6d 74", "#d9705c 86") +
  trails(c, x, y) +
  glow(c, x, c.h * 0.86, c.h * 0.5, "#ff8a6a", 0.4, 0.5);

export const farreach: World = {
  "poster-farreach": (c) =>
    ridge(c, 250, 180) +
    land(c, "#3a2850", "0 .8, .3 .75, .6 .79, 1 .73", { seed: "r1", rough: 0.3 }) +
    dish(c, 190, 352, 136, 24) +
    land(c, c.down("#1d1633", INK), "0 .87, .3 .84, .6 .84, 1 .9", { seed: "r2", rough: 0.12 }) +
    house(322, 522, 26, INK, INK, "#ff6a4a") +
    person(262, 514, 24, INK) +
    title(c, "farreach", 0.065, 0.8, "#efeaff"),
  "thumb-farreach": (c) =>
    ridge(c, 620, 130) +
    dish(c, 560, 258, 112, 24) +
    land(c, c.down("#1d1633", INK), "0 .92, .4 .86, .7 .84, 1 .88", { seed: "r3", rough: 0.1 }) +
    house(690, 384, 28, INK, INK, "#ff6a4a") +
    disc(560, 383, 2, "#ff5a4a") +
    calm(c, INK, 0.8),
};
