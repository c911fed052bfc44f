/*
 * Paints a valley and its flooded lower half as one string of SVG, split by a level waterline. The
 * strings are joined in array order, and later shapes cover earlier ones, so the order is the
 * depth: sky and hills, then water over the feet of the hills, then the drowned ground and
 * buildings. The waterline, figure and boat come near the end so that they lie over both halves.
 */
import { type Canvas, n } from "../canvas";
import { title } from "../lettering/letter";
import { rowingBoat } from "../parts/boats";
import { house } from "../parts/buildings";
import { person } from "../parts/figures";
import { land } from "../parts/land";
import { disc, glow, sky } from "../parts/sky";
import type { World } from "../scene";

/**
 * Last stop of both the water and the nearest ground, so the two run into one colour at the
 * bottom.
 */
const DEEP = "#08292b";

/**
 * `x` is the middle of the tower and `y` its foot. The walls rise 0.62 of `size` and the spire 0.5
 * more: at 470 with size 120 the tip is at 335.6, still under the waterline at 268.
 */
const steeple = (x: number, y: number, size: number) =>
  `<path fill="#0e3a3b" d="M${n(x - size * 0.14)} ${n(y)}v${n(-size * 0.62)}l${n(size * 0.14)} ${n(-size * 0.5)} ${n(size * 0.14)} ${n(size * 0.5)}v${n(size * 0.22)}l${n(size * 0.3)} ${n(-size * 0.1)} ${n(size * 0.3)} ${n(size * 0.22)}v${n(size * 0.28)}z"/>` +
  `<path fill="#ffdd94" d="M${n(x - size * 0.04)} ${n(y - size * 0.34)}v${n(-size * 0.12)}a${n(size * 0.04)} ${n(size * 0.04)} 0 0 1 ${n(size * 0.08)} 0v${n(size * 0.12)}zM${n(x + size * 0.3)} ${n(y - size * 0.08)}v${n(-size * 0.16)}h${n(size * 0.07)}v${n(size * 0.16)}zM${n(x + size * 0.48)} ${n(y - size * 0.08)}v${n(-size * 0.16)}h${n(size * 0.07)}v${n(size * 0.16)}z"/>`;

/**
 * Three beams that widen and fan out as they sink, fading from 0.3 opacity to nothing.
 */
const rays = (c: Canvas, x: number, y: number) =>
  `<path fill="${c.down("#e8ffd0 0 .3", "#e8ffd0 100 0")}" d="M${x - 30} ${y}h24l-60 230h-70zM${x + 10} ${y}h34l26 250h-70zM${x + 70} ${y}h16l80 200h-46z"/>`;

/** Above the line the valley as it is; below it, what the water will cover. */
export const brightwater: World = {
  "poster-brightwater": (c) => {
    // The water's height of 332 is written out to match this: 268 + 332 = 600. Change one and the
    // other must follow, or the water ends short of or past the foot.
    const line = 268;
    return [
      sky(c, "#e9d9a4 0", "#f4e8c2 24", "#dcd79a 44"),
      disc(282, 196, 30, "#fffbe6"),
      land(c, c.down("#9db27a", "#c5cb8e 30"), "0 .36, .3 .3, .6 .4, 1 .31", { seed: "b1", rough: 0.16, smooth: true }),
      land(c, "#5f8456", "0 .4, .3 .43, .65 .42, 1 .37", { seed: "b2", rough: 0.14, smooth: true }),
      `<path fill="${c.down("#3f8f83", "#1b6263 30", DEEP)}" d="M0 ${line}h400v332H0z"/>`,
      land(c, c.down("#23706a", "#0c3a3b 40"), "0 .6, .3 .72, .7 .7, 1 .56", { seed: "b3", rough: 0.14, smooth: true }),
      rays(c, 190, line),
      glow(c, 212, 440, 130, "#ffd98a", 0.4),
      steeple(196, 470, 120),
      house(112, 462, 34, "#0e3a3b", "#0a2f31", "#ffdd94"),
      house(308, 452, 30, "#0e3a3b", "#0a2f31", "#ffdd94"),
      house(70, 446, 22, "#124546", "#0e3a3b", "#e8c98a"),
      land(c, c.down("#0c3a3b", DEEP), "0 .74, .4 .78, 1 .73", { seed: "b4", rough: 0.08, smooth: true }),
      `<path stroke="#f7ffe0" stroke-width="1.6" d="M0 ${line}h400"/><path stroke="#e8ffe0" opacity=".5" d="M60 ${line + 6}h70M230 ${line + 7}h90M150 ${line + 12}h44"/>`,
      person(204, line - 2, 34, "#1d3a2c"),
      rowingBoat(210, line - 1, 62, "#1d3a2c"),
      title(c, "brightwater", 0.865, 0.8, "#f3efc8"),
    ].join("");
  },
};
