/*
 * Draws a harbour at sunset from back to front: striped sun, far cranes, water, ship, near crane,
 * quay and containers. Overlaps hide the joins, so the order matters: the water starts at 402 and
 * covers the feet of the far cranes at 404, and the quay at 500 covers those of the near crane at
 * 506.
 */
import { type Canvas, n } from "../canvas";
import { title } from "../lettering/letter";
import { freighter } from "../parts/boats";
import { birds } from "../parts/figures";
import { disc, sky } from "../parts/sky";
import { shimmer } from "../parts/water";
import type { World } from "../scene";

const INK = "#12203a";

/**
 * Drawn with its foot at zero and its tip 126 up, then scaled by `size` / 100, strokes included. A
 * size of 150 stands 189 high.
 */
const crane = (x: number, ground: number, size: number, fill: string) =>
  `<g transform="translate(${n(x)} ${n(ground)})scale(${Math.round(size * 10) / 1000})" fill="none" stroke="${fill}"><path stroke-width="5" d="M-26 0L-16-74H16L26 0M-22-30H22M-16-74V-96H16v22"/><path stroke-width="2.5" d="M-22-30L16-74M22-30L-16-74"/><path stroke-width="4.5" d="M-40-96H96M0-96v-30M0-126L92-97M0-126L-38-97"/><path stroke-width="1.6" d="M70-94v44"/><path stroke-width="3" d="M62-50h16"/><path fill="${fill}" d="M-40-98h14v14h-14zM10-94h14v12H10z"/></g>`;

/**
 * Fills rows from the left and builds upwards from `y`. `columns` must be at least 1.
 */
const stack = (x: number, y: number, colors: readonly string[], columns: number) =>
  colors
    .map((color, index) => {
      // Boxes of 34 by 15 on steps of 36 by 17 leave a gap of 2. With four columns, the sixth box
      // goes to 246 + 36 = 282 and 500 - 17 = 483.
      const left = x + (index % columns) * 36;
      const top = y - Math.floor(index / columns) * 17;
      return `<path fill="${color}" d="M${left} ${top}h34v-15h-34z"/><path stroke="${INK}" stroke-opacity=".25" d="M${left + 7} ${top}v-15m7 15v-15m7 15v-15m7 15v-15"/>`;
    })
    .join("");

/** A low sun behind bands of haze. */
const stripedSun = (c: Canvas, x: number, y: number, radius: number) => {
  // Heights are shares of the radius below the centre, and the bands thicken downwards: 3, 5, 7,
  // 9. Their colour lies between two of the sky's stops, so they look like gaps in the sun.
  const bands = [0.28, 0.46, 0.62, 0.76].map((height, index) => {
    // Half the width of the circle at that height, by Pythagoras: 0.28 of radius 128 gives 122.9.
    // A height above 1 would give NaN.
    const half = radius * Math.sqrt(1 - height * height);
    return `M${n(x - half)} ${n(y + radius * height)}h${n(half * 2)}v${3 + index * 2}h${n(-half * 2)}z`;
  });
  return `${disc(x, y, radius, c.down("#fff0c2", "#ffb35c 55", "#ff6b4a"))}<path fill="#fba565" d="${bands.join("")}"/>`;
};

export const ironbay: World = {
  "poster-ironbay": (c) =>
    [
      sky(c, "#f25c54 0", "#f58a5c 40", "#ffc574 64"),
      stripedSun(c, 200, 286, 128),
      birds(96, 178, 20, INK),
      crane(330, 404, 150, "#b8434c"),
      crane(58, 404, 120, "#c9504e"),
      `<path fill="${c.down("#2f6f8a", "#1c3f63 50", INK)}" d="M0 402h400v198H0z"/>`,
      shimmer(200, 406, 190, 110, "#ffc98a", "bay"),
      freighter(226, 432, 176, INK),
      crane(112, 506, 232, INK),
      `<path fill="${INK}" d="M0 500h400v100H0z"/>`,
      stack(246, 500, ["#2a9d8f", "#f2b84b", "#e4573d", "#f4e4c1", "#2a9d8f", "#e4573d", "#f2b84b"], 4),
    ].join("") + title(c, "ironbay", 0.87, 0.62, "#ffe3b0"),
};
