/*
 * Shows a broad pale river bed with a thin thread of water winding down it, and three walkers. The
 * bed is laid first and the water over it, both starting near the horizon and widening downwards.
 * Distance comes from the numbers: the lower a walker stands, the taller it is, from 30 at y 392
 * to 46 at y 470.
 */
import { birds, person } from "../parts/figures";
import { land } from "../parts/land";
import { disc, glow, sky } from "../parts/sky";
import { shimmer, winding } from "../parts/water";
import type { World } from "../scene";

const INK = "#2c1a1c";

/**
 * The shadow is painted first so that the figure stands on it. It runs right and down from the
 * feet in proportion to `height`: a walker of 30 casts it 45 across and 12.6 down, so the slant is
 * the same for all three.
 */
const walker = (x: number, y: number, height: number) =>
  `<path fill="${INK}" opacity=".3" d="M${x - 2} ${y}h4l${height * 1.5} ${height * 0.42}h-8z"/>` +
  person(x, y, height, INK);

/** A bed without its water, and people far apart on it. */
export const dryriver: World = {
  "sim-dryriver": (c) =>
    [
      sky(c, "#3f7d8c 0", "#a8c4b4 24", "#f7dfae 44"),
      glow(c, 132, 218, 220, "#fff3cc", 0.9),
      disc(132, 218, 36, "#fffdf0"),
      birds(262, 150, 20, "#3a5a60"),
      land(c, "#9fb39a", "0 .44, .24 .42, .5 .445, .78 .4, 1 .43", { seed: "d1", rough: 0.2 }),
      land(c, c.down("#d49a5c", "#a85f36 40", "#5c2f24"), "0 .46, .5 .452, 1 .458", { seed: "d2", rough: 0.03 }),
      winding(
        c,
        c.down("#fff3d2", "#f2d09a 35", "#c98f5c"),
        { x: 170, y: 272, width: 14 },
        { x: 210, y: 640, width: 420 },
        74,
        1.3,
      ),
      winding(
        c,
        c.down("#dff2ee", "#7fb4b4 50", "#3f7d8c"),
        { x: 172, y: 274, width: 2 },
        { x: 250, y: 640, width: 62 },
        62,
        1.5,
      ),
      shimmer(214, 420, 40, 120, "#f4ffff", "d3"),
      walker(134, 392, 30),
      walker(160, 398, 31),
      walker(300, 470, 46),
    ].join(""),
};
