/*
 * Draws one burning plain at four times of day and sets different people, beasts and tents on it.
 * A palette goes into the shared landscape function, which returns sky, far hills, ground and the
 * glowing seam. The entries then append their own foreground, figures and lettering or `calm`, in
 * that order, since later strings cover earlier ones. Figures are not placed on the land by code:
 * their heights are chosen by hand to fit the land's outline beneath them.
 */
import type { Canvas } from "../canvas";
import { title } from "../lettering/letter";
import { tents } from "../parts/buildings";
import { mule, wanderer } from "../parts/figures";
import { calm } from "../parts/finish";
import { land, range } from "../parts/land";
import { disc, glow, mist, sky, stars } from "../parts/sky";
import { winding } from "../parts/water";
import type { World } from "../scene";

/**
 * The `sky` strings carry a colour and its position. `haze` must be a bare colour, because a
 * position of 60 is appended to it. `plain` and `near` are the top and bottom of the ground's
 * gradient.
 */
type Hour = { sky: string[]; haze: string; far: string; plain: string; near: string; stars: number };

/**
 * The last sky stop, here 60, sits close to the horizon at 0.56 of the height, so the brightest
 * band meets the land. The other palettes keep to this, with last stops from 56 to 60.
 */
const NIGHT: Hour = {
  sky: ["#070d18 0", "#122238 28", "#3b3547 44", "#b4512f 54", "#ffb057 60"],
  haze: "#ff9a55",
  far: "#3a2b3a",
  plain: "#1d1722",
  near: "#07080d",
  stars: 90,
};

const DAWN: Hour = {
  sky: ["#1c3a4d 0", "#4d6f7d 24", "#c49a8c 42", "#ffc88f 56"],
  haze: "#ffd9b0",
  far: "#5d5663",
  plain: "#3a3440",
  near: "#14141c",
  stars: 0,
};

const DUSK: Hour = {
  sky: ["#1a0d1f 0", "#54203a 26", "#c2432f 44", "#ff8a3c 57"],
  haze: "#ff7a45",
  far: "#4a1c2c",
  plain: "#28121c",
  near: "#0c060b",
  stars: 30,
};

const FROST: Hour = {
  sky: ["#0a1830 0", "#20406a 30", "#6f8fb0 50", "#dfe6ea 60"],
  haze: "#e8f0f4",
  far: "#4f6a88",
  plain: "#2b405c",
  near: "#0a1424",
  stars: 80,
};

/**
 * Takes nothing from the palette, so the seam burns in the same colours at all hours, even over
 * the cold blues of `FROST`.
 */
const embers = (c: Canvas) => c.down("#fff0c0", "#ff9a3c 25", "#e2501c 70", "#9c210e");

/** The burning seam runs from the horizon at `x` to the viewer's feet. */
const plain = (c: Canvas, hour: Hour, seed: string, x: number, swing: number, bends?: number) => {
  // The ground's outline below repeats this level as written numbers, .56 to .567. Move both
  // together, or seam, mist and glow part from the edge of the plain.
  const horizon = c.h * 0.56;
  // The seam starts here 3 units wide and ends at 0.94 of this value, 0.26 of the canvas wide. Its
  // end lies at 1.05 of the height, so the blunt foot is cut off by the canvas edge.
  const at = c.w * x;
  return [
    sky(c, ...hour.sky),
    stars(c, seed, hour.stars, c.h * 0.4, "#ffe9d2"),
    glow(c, at, horizon, c.w * 0.5, "#ff8a3a", 0.8, 0.5),
    land(c, c.down(hour.far, `${hour.haze} 60`), range(`${seed}1`, 0.54, 0.1, 4), { seed, rough: 0.35 }),
    mist(c, horizon, c.h * 0.1, hour.haze, 0.35),
    land(c, c.down(hour.plain, hour.near), "0 .565, .3 .56, .7 .562, 1 .567", { seed, rough: 0.02 }),
    glow(c, at, c.h * 0.72, c.w * 0.34, "#ff6a24", 0.35, 0.5),
    winding(
      c,
      embers(c),
      { x: at, y: horizon, width: 3 },
      { x: at * 0.94, y: c.h * 1.05, width: c.w * 0.26 },
      c.w * swing,
      bends,
    ),
  ].join("");
};

/**
 * All offsets scale with `height`: at 62 the mule is 93 to the left and 48.4 tall, and the lamp 26
 * to the right and 31 up. The glow comes before the small disc so that the core stays crisp on
 * top.
 */
const travellers = (c: Canvas, x: number, y: number, height: number, fill: string) =>
  wanderer(x, y, height, fill) +
  mule(x - height * 1.5, y + 1, height * 0.78, fill) +
  glow(c, x + height * 0.42, y - height * 0.5, height * 0.5, "#ffd48a", 0.95) +
  disc(x + height * 0.42, y - height * 0.5, height * 0.05, "#fff3cf");

/**
 * Shared by foreground land and travellers, so that they merge into one silhouette.
 */
const BLACK = "#05060a";

/**
 * The landscape comes first in each entry, as its sky would cover whatever was drawn before it.
 * Feet follow the land by hand: in the backdrop the ground is at .768 where x is .84, and the
 * travellers stand there at .765. Changing an outline means checking those numbers.
 */
export const emberline: World = {
  "poster-emberline": (c) =>
    plain(c, NIGHT, "ember", 0.6, 0.16) +
    land(c, BLACK, "0 .81, .3 .803, .56 .802, .8 .86, 1 .89", { seed: "e", rough: 0.12 }) +
    travellers(c, c.w * 0.55, c.h * 0.8, 62, BLACK) +
    title(c, "emberline", 0.1, 0.78, "#ffe6c4"),
  "season-emberline-1": (c) =>
    plain(c, DAWN, "first", 0.42, 0.24) +
    land(c, "#0d0f17", "0 .9, .35 .86, .58 .802, .8 .796, 1 .77", { seed: "f", rough: 0.12 }) +
    travellers(c, c.w * 0.8, c.h * 0.795, 54, "#0d0f17") +
    title(c, "emberline", 0.1, 0.6, "#fff1dd"),
  "season-emberline-2": (c) =>
    plain(c, DUSK, "second", 0.5, 0.34, 2.2) +
    tents("#0c060b", "#ffb35c", "s2", c.w * 0.1, c.w * 0.9, c.h * 0.64, 17, 9) +
    land(c, "#0c060b", "0 .85, .5 .9, 1 .84", { seed: "s", rough: 0.12 }) +
    wanderer(c.w * 0.5, c.h * 0.9, 74, "#0c060b") +
    title(c, "emberline", 0.1, 0.6, "#ffd9b0"),
  "season-emberline-specials": (c) =>
    plain(c, FROST, "mule", 0.3, 0.1) +
    land(c, "#0a1424", "0 .9, .5 .8, 1 .83", { seed: "m", rough: 0.12 }) +
    mule(c.w * 0.6, c.h * 0.81, 62, "#0a1424") +
    title(c, "emberline", 0.1, 0.6, "#f2f8ff"),
  "backdrop-emberline": (c) =>
    plain(c, NIGHT, "ember", 0.66, 0.16) +
    land(c, BLACK, "0 .97, .45 .95, .62 .83, .71 .777, .84 .768, 1 .75", { seed: "b", rough: 0.1 }) +
    travellers(c, c.w * 0.84, c.h * 0.765, 62, BLACK) +
    calm(c, BLACK),
  "ep-emberline-1": (c) =>
    plain(c, DAWN, "cold", 0.7, 0.12) +
    tents("#14141c", "#ffcf8a", "e1", c.w * 0.5, c.w * 0.95, c.h * 0.64, 20, 7) +
    wanderer(c.w * 0.62, c.h * 0.86, 84, "#0d0f17") +
    calm(c, "#0d0f17", 0.6),
  "ep-emberline-2": (c) =>
    plain(c, NIGHT, "ridge", 0.78, 0.1) +
    land(c, BLACK, "0 .7, .3 .72, .55 .66, .72 .8, 1 .98", { seed: "r", rough: 0.12 }) +
    travellers(c, c.w * 0.56, c.h * 0.67, 54, BLACK) +
    calm(c, BLACK, 0.6),
  "ep-emberline-3": (c) =>
    plain(c, FROST, "salt", 0.82, 0.05) +
    wanderer(c.w * 0.58, c.h * 0.8, 92, "#0a1424") +
    wanderer(c.w * 0.7, c.h * 0.79, 104, "#0a1424") +
    calm(c, "#0a1424", 0.6),
  "ep-emberline-4": (c) =>
    plain(c, DUSK, "field", 0.64, 0.3, 2.4) +
    tents("#0c060b", "#ffb35c", "w", c.w * 0.34, c.w * 0.54, c.h * 0.68, 30, 4) +
    tents("#0c060b", "#ffb35c", "o", c.w * 0.76, c.w * 0.98, c.h * 0.7, 30, 4) +
    calm(c, "#0c060b", 0.6),
};
