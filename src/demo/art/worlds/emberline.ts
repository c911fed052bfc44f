import type { Canvas } from "../canvas";
import { title } from "../lettering/letter";
import { mule, wanderer } from "../parts/figures";
import { calm, grain } from "../parts/finish";
import { land, range } from "../parts/land";
import { glow, mist, sky, stars } from "../parts/sky";
import { winding } from "../parts/water";

type Hour = { sky: string[]; far: string; plain: string; near: string; ember: string; stars: number };

const NIGHT: Hour = {
  sky: ["#070d18 0", "#122238 28", "#3b3547 44", "#b4512f 54", "#ffb057 60"],
  far: "#3a2b3a",
  plain: "#1a1620",
  near: "#07080d",
  ember: "#ff8a3a",
  stars: 90,
};

const plain = (c: Canvas, hour: Hour, seed: string, x = c.wide ? 0.68 : 0.5) => {
  const horizon = c.h * 0.56;
  const at = c.w * x;
  return [
    sky(c, ...hour.sky),
    stars(c, seed, hour.stars, c.h * 0.4, "#ffe9d2"),
    glow(c, at, horizon, c.w * 0.5, hour.ember, 0.8, 0.5),
    land(c, c.down(hour.far, "#7a3c34 40"), range(`${seed}1`, 0.54, 0.1, 4), { seed, rough: 0.35 }),
    mist(c, horizon, c.h * 0.12, "#ff9a55", 0.35),
    land(
      c,
      c.down(hour.plain, hour.near),
      [
        [0, 0.565],
        [0.3, 0.56],
        [0.7, 0.562],
        [1, 0.567],
      ],
      { seed, rough: 0.02 },
    ),
    winding(
      c,
      c.down("#ffe0a0", "#ff7a2a 40", "#c22f12"),
      { x: at, y: horizon, width: 3 },
      { x: at * 0.9, y: c.h * 1.05, width: c.w * 0.3 },
      c.w * 0.2,
    ),
  ].join("");
};

export const emberlinePoster = (c: Canvas) =>
  plain(c, NIGHT, "ember") +
  land(
    c,
    "#05060a",
    [
      [0, 0.78],
      [0.3, 0.76],
      [0.55, 0.8],
      [0.8, 0.86],
      [1, 0.9],
    ],
    { seed: "e", rough: 0.12 },
  ) +
  wanderer(c.w * 0.4, c.h * 0.785, 56, "#05060a") +
  mule(c.w * 0.24, c.h * 0.775, 38, "#05060a") +
  glow(c, c.w * 0.445, c.h * 0.745, 26, "#ffd48a", 0.9) +
  title(c, "emberline", 0.1, 0.78, "#ffe6c4") +
  grain(c);
export const emberlineWide = (c: Canvas) => plain(c, NIGHT, "ember") + calm(c, "#05060a") + grain(c);
