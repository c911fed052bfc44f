/*
 * Paints a willow with a lit doorway as a string of SVG elements, from the sky at the back to the
 * lettering on top. The helpers build the parts that need arithmetic: the curve handed to the
 * hanging fronds, the leaf clumps, the fireflies and the arched door. Scattered parts take their
 * numbers from a generator made from a seed string, one for each call. The order of the list is
 * the order of painting, so light is placed before what stands in front of it.
 */
import { type Canvas, n } from "../canvas";
import { title } from "../lettering/letter";
import { child } from "../parts/figures";
import { fronds, grass } from "../parts/plants";
import { disc, glow, mist, sky } from "../parts/sky";
import { shimmer } from "../parts/water";
import { randomOf } from "../random";
import type { World } from "../scene";

/**
 * The bank and the water both fade into this tone, and the child and the grass are drawn in it, so
 * that the foreground closes into one dark shape.
 */
const INK = "#0a201d";

/**
 * Gives a height for an x, highest in the picture at x 210 and sinking to both sides, as y grows
 * downwards: 150 at 210, and about 223 at 10.
 */
const crown = (x: number) => 150 + Math.abs(x - 210) ** 1.7 * 0.009;

/** Clumps of leaves that close the picture at the top. */
const leaves = (fill: string, lowest: number, seed: string) => {
  // Two numbers are drawn for a clump, first the radius and then the jitter. Another draw in
  // between would shift the numbers of the clumps after it.
  const random = randomOf(seed);
  // A plain band along the top edge comes first, and the clumps are added to the same path, so
  // that they merge into one shape of one colour.
  let clumps = "M0 0h400v70H0z";
  // Starts left of the picture and ends at x 398, so that the clumps run over both edges. Steps of
  // 34 are shorter than the smallest diameter of 60, so neighbours overlap.
  for (let x = -10; x < 420; x += 34) {
    const radius = random.between(30, 48);
    // Taking the radius off puts the bottom of the circle, not its middle, at `lowest`. The square
    // term then lifts the sides into an arch: nearly nothing at x 194, but about 53 at x -10. The
    // jitter only lifts further, so `lowest` stays the limit.
    const y = lowest - radius - ((x - 205) / 200) ** 2 * 46 + random.between(-12, 0);
    // A circle made of two half arcs, there and back, since SVG draws nothing for an arc that ends
    // where it began.
    clumps += `M${n(x - radius)} ${n(y)}a${n(radius)} ${n(radius)} 0 1 1 ${n(radius * 2)} 0 ${n(radius)} ${n(radius)} 0 1 1 ${n(-radius * 2)} 0z`;
  }
  return `<path fill="${fill}" d="${clumps}"/>`;
};

/**
 * The glow and the bright dot share one point, so both coordinates are drawn before either is
 * painted, with the dot on top.
 */
const fireflies = (c: Canvas, count: number) => {
  const random = randomOf("fireflies");
  return Array.from({ length: count }, () => {
    const x = random.between(30, 370);
    const y = random.between(250, 500);
    return glow(c, x, y, 9, "#ffe58a", 0.8) + disc(x, y, 1.3, "#fffbd6");
  }).join("");
};

/**
 * `half` is half the width of the opening, and `height` reaches up to where the round top begins,
 * so the whole door is `height + half` high: 73 for the call below.
 */
const doorway = (c: Canvas, x: number, ground: number, half: number, height: number) => {
  // Growing widens the arch on both sides and raises its top by the same amount, while the foot
  // stays on the ground. The larger arch lies behind the bright one and shows as a frame of 5.
  const arch = (grown: number) =>
    `M${n(x - half - grown)} ${ground}V${n(ground - height)}a${half + grown} ${half + grown} 0 0 1 ${(half + grown) * 2} 0V${ground}z`;
  // The door leaf covers the right part of the opening. It starts at a tenth of `half` right of
  // the middle and is nine tenths wide, so that it ends exactly at the right side, and its curve
  // comes down to the height where the arch begins.
  return `<path fill="#6b4a24" d="${arch(5)}"/><path fill="${c.down("#fff8d0", "#ffcf62")}" d="${arch(0)}"/><path fill="${c.across("#8a5a2a", "#5c3a1c")}" d="M${n(x + half * 0.1)} ${ground}V${n(ground - height - half * 0.98)}q${n(half * 0.9)} 4 ${n(half * 0.9)} ${n(half * 0.98)}V${ground}z"/>`;
};

/**
 * The three layers of leaves go from the lowest to the highest, so that the lower fringe of one
 * still shows beneath the next. The two front curtains of fronds mirror each other: their heights
 * are about 88 at the outer ends and grow towards the middle.
 */
export const willowgate: World = {
  "poster-willowgate": (c) =>
    [
      sky(c, "#0f3a3c 0", "#2f7a68 34", "#b9cf8a 62", "#f4e2a0 76"),
      glow(c, 210, 380, 260, "#fff0a8", 0.6),
      fronds("#5d9a72", "back", [10, 390], crown, 300, 60, 2.4),
      mist(c, 440, 160, "#f4eeb0", 0.35),
      `<path fill="${c.across("#16302a", "#2f4a34 60", "#0f2622")}" d="M150 470c22-40 16-120 6-190-6-50-30-80-60-110l40 10c20 20 34 40 46 60 4-40 0-70-12-100h44c-4 30-2 64 4 96 16-28 36-50 62-66l34-4c-40 34-62 72-66 120-6 68-4 140 22 184z"/>`,
      glow(c, 211, 424, 96, "#ffe07a", 0.9),
      doorway(c, 211, 470, 21, 52),
      `<path fill="${c.down("#3c6a48", INK)}" d="M0 474q200-14 400 0v34H0z"/>`,
      `<path fill="${c.down("#3f7f68", "#123b38 50", INK)}" d="M0 500h400v100H0z"/>`,
      shimmer(211, 504, 70, 20, "#ffe79a", "canal"),
      fireflies(c, 12),
      fronds("#1d4a3c", "front", [-6, 120], (x) => 90 + x * 0.3, 390, 26, 3),
      fronds("#1d4a3c", "front2", [292, 406], (x) => 210 - x * 0.3, 400, 26, 3),
      leaves("#1f5a4a", 204, "leaves"),
      leaves("#16463e", 172, "leaves2"),
      leaves("#0e3432", 128, "leaves3"),
      child(172, 488, 44, INK),
      grass(INK, "bank", [0, 140], 506, 26, 26),
      grass(INK, "bank2", [260, 400], 506, 26, 26),
      title(c, "willowgate", 0.875, 0.68, "#f9f0c0"),
    ].join(""),
};
