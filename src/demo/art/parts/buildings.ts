/*
 * Builds towns, houses, lighthouses and camps from simple shapes that stand on a given ground
 * height and grow upwards, which in SVG means negative y. Sizes are shares of one measure, so a
 * building keeps its proportions at any scale. Rows of towers and tents take their variety from a
 * seed and collect everything of one colour in a single path.
 */
import { n } from "../canvas";
import { randomOf } from "../random";

type Row = {
  /** Where the towers stand, from one x to another, on the height `ground`. */
  from: number;
  to: number;
  ground: number;
  /**
   * The limit for a tower in the middle, without its mast; towers reach 45% to 100% of what their
   * place in the row allows.
   */
  height: number;
  count: number;
  /**
   * Colour of the windows. Setting it also uses up random numbers, so the same seed gives a
   * different skyline with lights than without.
   */
  lights?: string;
};

export const towers = (fill: string, seed: string, row: Row) => {
  const random = randomOf(seed);
  const pitch = (row.to - row.from) / row.count;
  let walls = "";
  let lights = "";
  for (let index = 0; index < row.count; index++) {
    // A tower can be wider than its share of the row, so neighbours may overlap and close the
    // gaps.
    const width = pitch * random.between(0.7, 1.15);
    const left = row.from + index * pitch + random.between(-0.1, 0.1) * pitch;
    // Taller towards the middle, so that a row reads as one town.
    const middle = 1 - Math.abs((index + 0.5) / row.count - 0.5) * 1.1;
    // In a row of 5 with height 100, the middle tower gets 45 to 100 and the outer ones, at a
    // factor of 0.56, about 25 to 56.
    const tall = row.height * middle * random.between(0.45, 1);
    walls += `M${n(left)} ${n(row.ground)}v${n(-tall)}h${n(width)}v${n(tall)}z`;
    if (random.next() > 0.6)
      walls += `M${n(left + width * 0.4)} ${n(row.ground - tall)}v${n(-tall * 0.16)}h1.4v${n(tall * 0.16)}z`;
    // Taller towers get more windows, up to 5: a height of 40 gives 2.5 and therefore 3 windows.
    for (let light = 0; row.lights && light < Math.min(5, tall / 16); light++)
      lights += `M${n(left + width * random.between(0.15, 0.75))} ${n(row.ground - tall * random.between(0.15, 0.92))}h${n(Math.max(1.6, width * 0.1))}`;
  }
  return (
    `<path fill="${fill}" d="${walls}"/>` +
    (row.lights ? `<path stroke="${row.lights}" stroke-width="2.2" d="${lights}"/>` : "")
  );
};

/** A small gabled house on the point (x, y), with one lit window. */
export const house = (x: number, y: number, width: number, wall: string, roof: string, light: string) => {
  const half = width / 2;
  // The walls take 0.55 of the width and the gable 0.42 more, so a house 44 wide has walls 24.2
  // high.
  const tall = width * 0.55;
  return (
    `<path fill="${wall}" d="M${n(x - half)} ${n(y)}v${n(-tall)}l${n(half)} ${n(-width * 0.42)} ${n(half)} ${n(width * 0.42)}v${n(tall)}z"/>` +
    `<path fill="${roof}" d="M${n(x - half * 1.15)} ${n(y - tall * 0.92)}L${n(x)} ${n(y - tall - width * 0.48)}l${n(half * 1.15)} ${n(width * 0.53)}v${n(-width * 0.1)}L${n(x + half * 0.5)} ${n(y - tall - width * 0.28)}v${n(-width * 0.2)}h${n(-width * 0.1)}v${n(width * 0.1)}L${n(x)} ${n(y - tall - width * 0.6)}L${n(x - half * 1.15)} ${n(y - tall * 0.92 - width * 0.1)}z"/>` +
    `<path fill="${light}" d="M${n(x - width * 0.1)} ${n(y - tall * 0.75)}h${n(width * 0.2)}v${n(width * 0.2)}h${n(-width * 0.2)}z"/>`
  );
};

export const lighthouse = (x: number, y: number, height: number, fill: string, light: string) => {
  // Half the width at the foot; the shaft narrows from 2 to 1.2 times this. The shaft ends at 0.8
  // of the height, and gallery, lamp and roof fill the rest, so `height` includes the tip.
  const w = height * 0.11;
  return (
    `<path fill="${fill}" d="M${n(x - w)} ${n(y)}l${n(w * 0.4)} ${n(-height * 0.8)}h${n(w * 1.2)}l${n(w * 0.4)} ${n(height * 0.8)}zM${n(x - w * 0.9)} ${n(y - height * 0.8)}h${n(w * 1.8)}v${n(-height * 0.025)}h${n(-w * 1.8)}zM${n(x - w * 0.7)} ${n(y - height * 0.92)}l${n(w * 0.7)} ${n(-height * 0.08)} ${n(w * 0.7)} ${n(height * 0.08)}z"/>` +
    `<path fill="${light}" d="M${n(x - w * 0.45)} ${n(y - height * 0.83)}v${n(-height * 0.09)}h${n(w * 0.9)}v${n(height * 0.09)}z"/>`
  );
};

/** A camp: each tent has light in its opening. */
export const tents = (
  fill: string,
  light: string,
  seed: string,
  from: number,
  to: number,
  ground: number,
  height: number,
  count: number,
) => {
  const random = randomOf(seed);
  let cloth = "";
  let openings = "";
  for (let index = 0; index < count; index++) {
    // Each tent stays in the middle part of its own slot: with 4 tents from 0 to 100, the first
    // stands between 5 and 20.
    const x = from + ((index + random.between(0.2, 0.8)) / count) * (to - from);
    const y = ground + random.between(-0.25, 0.35) * height;
    const tall = height * random.between(0.75, 1.15);
    cloth += `M${n(x - tall * 0.7)} ${n(y)}Q${n(x - tall * 0.15)} ${n(y - tall * 0.4)} ${n(x)} ${n(y - tall)}Q${n(x + tall * 0.15)} ${n(y - tall * 0.4)} ${n(x + tall * 0.7)} ${n(y)}z`;
    // Openings go into a second path painted after the cloth, so a tent in front does not hide the
    // light of one behind.
    openings += `M${n(x - tall * 0.14)} ${n(y)}l${n(tall * 0.14)} ${n(-tall * 0.55)} ${n(tall * 0.14)} ${n(tall * 0.55)}z`;
  }
  return `<path fill="${fill}" d="${cloth}"/><path fill="${light}" d="${openings}"/>`;
};
