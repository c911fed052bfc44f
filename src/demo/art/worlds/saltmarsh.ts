/*
 * Paints a single marsh scene by joining SVG fragments from back to front: sky and creased moon,
 * two bands of land, two creeks, then the posts, the figure and the reeds. The main creek starts
 * at x 214, straight below the moon, and runs past the bottom edge so that its end stays out of
 * sight. Positions are mostly fixed numbers, so moving the moon means moving the creek too.
 */
import { type Canvas, n } from "../canvas";
import { wanderer } from "../parts/figures";
import { land } from "../parts/land";
import { grass } from "../parts/plants";
import { disc, glow, sky, stars } from "../parts/sky";
import { shimmer, winding } from "../parts/water";
import type { World } from "../scene";

const INK = "#0d1420";

/** Creased, as if somebody had folded it. */
const foldedMoon = (c: Canvas, x: number, y: number, radius: number) =>
  glow(c, x, y, radius * 2.6, "#ffeccc", 0.4) +
  disc(x, y, radius, "#fdf0d2") +
  `<path fill="#e6cfa6" opacity=".65" d="M${n(x + radius * 0.28)} ${n(y - radius * 0.96)}A${radius} ${radius} 0 0 1 ${n(x - radius * 0.34)} ${n(y + radius * 0.94)}z"/>` +
  `<path fill="#f4e0ba" d="M${n(x + radius * 0.28)} ${n(y - radius * 0.96)}L${n(x - radius * 0.03)} ${n(y)}L${n(x + radius)} ${n(y)}A${radius} ${radius} 0 0 0 ${n(x + radius * 0.28)} ${n(y - radius * 0.96)}z"/>`;

const posts = () =>
  Array.from({ length: 12 }, (_, index) => {
    // Distance from 0 to 1 along the row. The power of 1.8 bunches the far posts together: the
    // sixth of twelve is only about 0.24 of the way, at y 415 or so.
    const near = (index / 11) ** 1.8;
    // The row sways from side to side, by 12 units far off and up to 96 close by, which makes it
    // wind towards the viewer.
    const x = 236 + Math.sin(index * 0.62) * (12 + near * 84) + near * 20;
    const tall = 7 + near * 62;
    // The foot moves from y 372 to 548 while the height grows from 7 to 69 and the width from 1 to
    // 7.
    return `M${n(x)} ${n(372 + near * 176)}v${n(-tall)}h${n(1 + near * 6)}v${n(tall)}z`;
  }).join("");

export const saltmarsh: World = {
  "sim-saltmarsh": (c) =>
    [
      sky(c, "#14233c 0", "#2f5468 30", "#8aa39a 50", "#e6c69a 62"),
      stars(c, "marsh", 60, 200),
      foldedMoon(c, 214, 214, 78),
      land(c, "#5c7a7c", "0 .605, .3 .59, .7 .6, 1 .588", { seed: "m1", rough: 0.1 }),
      land(c, c.down("#4a6460", "#22363c 50", INK), "0 .615, 1 .612", { seed: "m2", rough: 0.02 }),
      winding(
        c,
        c.down("#ffe9c4", "#9fb8b0 40", "#3f6470"),
        { x: 214, y: 368, width: 5 },
        { x: 110, y: 620, width: 150 },
        70,
        1.6,
      ),
      winding(c, c.down("#d9d2b4", "#5f8488"), { x: 330, y: 372, width: 3 }, { x: 420, y: 560, width: 50 }, 40, 1.4),
      shimmer(190, 380, 40, 40, "#fff6e0", "m3"),
      `<path fill="#f6efe0" d="${posts()}"/>`,
      glow(c, 268, 436, 40, "#ffc870", 0.9),
      wanderer(256, 456, 44, INK),
      grass(INK, "reeds", [-10, 150], 606, 150, 46, 0.2),
      grass(INK, "reeds2", [270, 410], 606, 120, 40, 0.2),
    ].join(""),
};
