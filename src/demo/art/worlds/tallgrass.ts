/*
 * Paints a crop field from straight above, with a spiral of flattened circles in it and two
 * onlookers. Each helper returns SVG text, and the poster joins them in order: field, rows,
 * pattern, people, a dark fade for the title and the title itself. Pale shapes with a dark edge on
 * the upper left make the flattened floor look sunken.
 */
import { type Canvas, n } from "../canvas";
import { title } from "../lettering/letter";
import { disc, sky } from "../parts/sky";
import type { World } from "../scene";

const STRAW = "#f9dc8a";
/**
 * In flattened it is a dash 3.1 radii long, about half of the 6.28 radii around a circle. The turn
 * of 135 degrees centres that half on the upper left.
 */
const SHADE = "#a8681c";

/** Flattened stalks, as the low sun sees them from the air: a pale floor with a shadow along one edge. */
const flattened = (x: number, y: number, radius: number) =>
  disc(x + radius * 0.05 + 1, y + radius * 0.05 + 1, radius, STRAW) +
  `<circle cx="${n(x)}" cy="${n(y)}" r="${n(radius)}" fill="none" stroke="${SHADE}" stroke-width="${n(1 + radius * 0.05)}" stroke-dasharray="${n(radius * 3.1)} ${n(radius * 3.2)}" transform="rotate(135 ${n(x)} ${n(y)})"/>`;

/**
 * The dark band is 2.5 wider and the pale one is moved by (1, 1), so shade shows at the upper left
 * outside and at the lower right inside.
 */
const ring = (x: number, y: number, radius: number, width: number) =>
  `<circle cx="${n(x)}" cy="${n(y)}" r="${n(radius)}" fill="none" stroke="${SHADE}" stroke-width="${n(width + 2.5)}"/>` +
  `<circle cx="${n(x + 1)}" cy="${n(y + 1)}" r="${n(radius)}" fill="none" stroke="${STRAW}" stroke-width="${n(width)}"/>`;

const pattern = (x: number, y: number) => {
  let arms = "";
  for (let arm = 0; arm < 3; arm++)
    for (let step = 0; step < 9; step++) {
      // Three arms start 120 degrees apart, and each step turns another 0.3 radians, about 137
      // degrees by the ninth circle.
      const turn = (arm / 3) * Math.PI * 2 + step * 0.3 - 0.6;
      // Grows from 64 to 172 while the circles shrink from radius 15.5 to 3.5. The first ones
      // overlap the outer ring, which ties the arms to it.
      const reach = 64 + step * 13.5;
      arms += flattened(x + Math.cos(turn) * reach, y + Math.sin(turn) * reach, 15.5 - step * 1.5);
    }
  return ring(x, y, 52, 7) + ring(x, y, 36, 3) + flattened(x, y, 22) + arms;
};

const rows = (c: Canvas) => {
  let lines = "";
  // Every line drifts right by 0.4 of the height, 240 units at 600. Starting at -260 therefore
  // still covers the lower left corner.
  for (let x = -260; x < c.w + 20; x += 9) lines += `M${x} 0l${c.h * 0.4} ${c.h}`;
  // The darker wheel tracks repeat that slope with fixed numbers, 240 across for 600 down, so a
  // change to the slant has to reach both.
  return `<path stroke="#8a5414" stroke-opacity=".16" stroke-width="2.4" d="${lines}"/><path stroke="#7a4610" stroke-opacity=".4" stroke-width="3" d="M-40 0l240 600M-28 0l240 600M250 0l240 600M262 0l240 600"/>`;
};

/** Seen from above, so that a person is a dot with a long shadow. */
const onlooker = (x: number, y: number) =>
  `<path stroke="#4a2a0c" stroke-opacity=".65" stroke-width="5" stroke-linecap="round" d="M${x} ${y}l40 17"/>` +
  disc(x, y, 4.6, "#1d4a52") +
  disc(x - 0.5, y - 0.5, 2.6, "#f4ead0");

export const tallgrass: World = {
  "poster-tallgrass": (c) =>
    sky(c, "#e6a93a", "#d18f2a 60", "#9a5a18") +
    rows(c) +
    pattern(204, 236) +
    onlooker(62, 88) +
    onlooker(318, 398) +
    `<path fill="${c.down("#5c300c 0 0", "#5c300c 80 .85")}" d="M0 400h400v200H0z"/>` +
    title(c, "tallgrass", 0.755, 0.56, "#fff0c4"),
};
