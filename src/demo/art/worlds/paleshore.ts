/*
 * Paints one harbour scene as a string of SVG fragments, joined in painting order so that later
 * ones cover earlier ones. The two helpers return bare markup and keep no state, so a picture
 * depends on the canvas and the literal arguments. Sky, shore and towers come first, then the
 * first tide, the causeway with its lanterns and child, and last a second tide that laps over the
 * causeway's foot. The water and causeway paths have fixed coordinates for a canvas 400 wide and
 * 600 high.
 */
import { type Canvas, n } from "../canvas";
import { title } from "../lettering/letter";
import { towers } from "../parts/buildings";
import { child } from "../parts/figures";
import { land } from "../parts/land";
import { disc, glow, moon, sky, stars } from "../parts/sky";
import { shimmer } from "../parts/water";
import type { World } from "../scene";

const INK = "#0a0d24";
const FLAME = "#ffb648";

/**
 * The point (x, y) is the foot of the pole. For size 44 at y 510 the pole ends near 473 and the
 * lamp reaches up to about 461.6, with the glow centred at 466 and painted first, behind both.
 */
const lantern = (c: Canvas, x: number, y: number, size: number) =>
  glow(c, x, y - size, size * 1.5, FLAME, 0.9) +
  `<path stroke="${INK}" stroke-width="${n(size * 0.07)}" d="M${n(x)} ${n(y)}v${n(-size * 0.84)}"/><path fill="#fff0c0" stroke="${INK}" stroke-width="${n(size * 0.05)}" d="M${n(x - size * 0.12)} ${n(y - size * 0.84)}l${n(-size * 0.04)} ${n(-size * 0.26)}h${n(size * 0.32)}l${n(-size * 0.04)} ${n(size * 0.26)}z"/>`;

/** A tide that rises against the light, drawn as scales of dark water. */
const tide = (c: Canvas, y: number, lump: number, fill: string, edge: string, shift: number) => {
  // Starts one lump outside the left edge. The shift must stay within one lump either way, or an
  // end of the water shows.
  let waves = `M${-lump + shift} ${y}`;
  // Each pass advances exactly one lump (0.62 + 0.38) and comes back to y (-0.3 + 0.3), so scales
  // join without drifting. The "t" mirrors the previous control point, which keeps the crest
  // smooth.
  for (let x = -lump; x < c.w + lump; x += lump)
    waves += `q${n(lump * 0.2)} ${n(-lump * 0.42)} ${n(lump * 0.62)} ${n(-lump * 0.3)}t${n(lump * 0.38)} ${n(lump * 0.3)}`;
  // The outline is stroked all round, so the bottom lies 4 units below the canvas to hide its
  // edge.
  return `<path fill="${fill}" stroke="${edge}" stroke-width="1.4" d="${waves}V${c.h + 4}H${-lump}z"/>`;
};

export const paleshore: World = {
  "sim-paleshore": (c) =>
    [
      sky(c, "#0b0f2e 0", "#2a2a6e 34", "#7a3f86 54", "#e0716a 68"),
      stars(c, "harbor", 90, 260),
      moon(c, 306, 196, 30, "#fff0dc", "#e8a8b0"),
      land(c, "#4a2f6e", "0 .52, .3 .45, .62 .56, 1 .6", { seed: "h", rough: 0.2 }),
      towers("#2a1f55", "harbor1", { from: -10, to: 250, ground: 376, height: 110, count: 12, lights: "#ffcf7a" }),
      towers("#1a1640", "harbor2", { from: -10, to: 330, ground: 400, height: 80, count: 13, lights: "#ffb648" }),
      `<path fill="${c.down("#8a4a86", "#2a2462 40", INK)}" d="M0 398h400v202H0z"/>`,
      shimmer(306, 402, 60, 60, "#ffd9c8", "h1"),
      tide(c, 452, 54, "#1c1b52", "#5a56a8", 0),
      `<path fill="${c.down("#3a2f5c", INK)}" d="M-4 512C120 500 250 470 404 420v40C260 508 130 538-4 552z"/><path stroke="#ffb648" stroke-opacity=".6" d="M-4 512C120 500 250 470 404 420" fill="none"/>`,
      lantern(c, 42, 510, 44),
      lantern(c, 330, 446, 32),
      lantern(c, 386, 427, 24),
      glow(c, 188, 448, 76, FLAME, 1),
      child(196, 490, 58, INK),
      disc(180, 450, 6, "#fff4cc"),
      tide(c, 546, 76, "#100f36", "#4a46a0", -30),
      title(c, "lanternharbor", 0.925, 0.82, "#ffe9c4"),
    ].join(""),
};
