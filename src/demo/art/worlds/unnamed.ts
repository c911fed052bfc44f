/*
 * Composes a landscape for any name, so that titles without a drawing of their own still get a
 * picture. Eight scene functions share one signature: each takes a canvas, a palette, a seed and a
 * random source, and returns SVG fragments joined from back to front. One entry point is told the
 * scene and palette, the other draws both from the name, and paint then runs the scene and adds
 * the calming layer. Random values are used up in call order, so an extra draw can alter every
 * later choice.
 */
import { type Canvas, n } from "../canvas";
import { mix } from "../color";
import { rowingBoat, sailingBoat } from "../parts/boats";
import { house, lighthouse, towers } from "../parts/buildings";
import { birds, wanderer } from "../parts/figures";
import { calm } from "../parts/finish";
import { land, range } from "../parts/land";
import { disc, glow, mist, moon, sky, stars } from "../parts/sky";
import { firs } from "../parts/trees";
import { shimmer, winding } from "../parts/water";
import { type Random, randomOf } from "../random";
import { type Palette, palettes } from "./palettes";

type Scene = (c: Canvas, colors: Palette, seed: string, random: Random) => string;

/**
 * Here y is the horizon as a fraction of the height. At 0.6 the middle colour sits at 37 and the
 * horizon colour at 60, so scenes with water pass the same fraction as their waterline.
 */
const heaven = (c: Canvas, { high, middle, horizon }: Palette, y: number) =>
  sky(c, `${high} 0`, `${middle} ${Math.round(y * 62)}`, `${horizon} ${Math.round(y * 100)}`);

/**
 * The scenes call this before any other draw. On a wide canvas it picks from the right part, 480
 * to 640 of 800, and otherwise from around the middle.
 */
const focus = (c: Canvas, random: Random) => c.w * (c.wide ? random.between(0.6, 0.8) : random.between(0.35, 0.65));

const mountains: Scene = (c, p, seed, random) => {
  const x = focus(c, random);
  // Nearer ridges start lower, vary less and take on less haze: the share of the horizon colour
  // falls from 0.5 to 0.29 to 0.08. They are kept in an array so that mist can be painted between
  // them.
  const layers = [0, 0.3, 0.6].map((depth, index) =>
    land(
      c,
      c.down(mix(p.far, p.horizon, Math.max(0.5 - depth * 0.7, 0)), `${mix(p.far, p.near, depth)} 60`),
      range(`${seed}${index}`, 0.6 + depth * 0.3, 0.24 - depth * 0.12, 2 + index),
      { seed: `${seed}${index}`, rough: 0.6 },
    ),
  );
  return [
    heaven(c, p, 0.6),
    glow(c, x, c.h * 0.36, c.w * 0.5, p.light, 0.5),
    disc(x, c.h * 0.36, c.w * (c.wide ? 0.06 : 0.12), p.light),
    layers[0],
    mist(c, c.h * 0.62, c.h * 0.16, p.horizon, 0.4),
    layers[1],
    mist(c, c.h * 0.76, c.h * 0.12, p.horizon, 0.2),
    layers[2],
    land(c, p.near, "0 .86, .4 .89, 1 .84", { seed, rough: 0.1 }),
    wanderer(x, c.h * 0.885, c.h * 0.07, p.near),
  ].join("");
};

const sea: Scene = (c, p, seed, random) => {
  const x = focus(c, random);
  const horizon = c.h * 0.58;
  // The boat is drawn second, then its sideways offset and the chance of birds inside the list
  // below. Swapping any of these changes existing pictures.
  const boat = random.pick([sailingBoat, rowingBoat]);
  return [
    heaven(c, p, 0.58),
    stars(c, seed, 50, c.h * 0.3, p.light),
    moon(c, x, c.h * 0.34, c.w * (c.wide ? 0.07 : 0.14), p.light, p.horizon),
    `<path fill="${c.down(mix(p.horizon, p.middle, 0.6), `${p.far} 30`, p.near)}" d="M0 ${n(horizon)}h${c.w}V${c.h}H0z"/>`,
    shimmer(x, horizon + 2, c.w * 0.22, c.h * 0.34, p.light, seed),
    boat(x + c.w * random.between(-0.16, 0.16), c.h * 0.7, c.h * 0.13, p.near),
    random.next() > 0.5 ? birds(x - 60, c.h * 0.3, 16, p.near) : "",
  ].join("");
};

const coast: Scene = (c, p, seed, random) => {
  const x = focus(c, random);
  // The headland follows x, and its points must run from left to right. That holds while x lies
  // between 0.2 and 0.92 of the width, which focus guarantees. The lighthouse stands slightly
  // below the crest at 0.7 in the same dark colour, so no seam shows at its base.
  return [
    heaven(c, p, 0.62),
    stars(c, seed, 60, c.h * 0.4, p.light),
    land(c, mix(p.far, p.horizon, 0.4), range(seed, 0.62, 0.08, 3), { seed, rough: 0.4 }),
    `<path fill="${c.down(mix(p.horizon, p.middle, 0.5), `${p.near} 90`)}" d="M0 ${c.h * 0.62}h${c.w}V${c.h}H0z"/>`,
    glow(c, x, c.h * 0.4, c.w * 0.5, p.light, 0.6, 0.4),
    land(
      c,
      p.near,
      [
        [0, 0.95],
        [x / c.w - 0.2, 0.8],
        [x / c.w - 0.06, 0.7],
        [x / c.w + 0.08, 0.7],
        [1, 0.92],
      ],
      { seed, rough: 0.3 },
    ),
    lighthouse(x, c.h * 0.71, c.h * 0.34, p.near, p.light),
    glow(c, x, c.h * 0.415, c.w * 0.08, p.light, 1),
  ].join("");
};

const forest: Scene = (c, p, seed, random) => {
  const x = focus(c, random);
  // Depth moves the feet of the trees from 0.66 to 0.86 of the height, darkens them and varies the
  // seed, so each row gets a pattern of its own.
  const row = (depth: number, height: number, count: number) =>
    firs(
      mix(mix(p.far, p.horizon, 0.35), p.near, depth),
      `${seed}${depth}`,
      [-10, c.w + 10],
      () => c.h * (0.66 + depth * 0.2),
      c.h * height,
      count,
    );
  // The ground begins at 0.655, a little above the feet of the far row, and is painted over them
  // so that no sky shows beneath. The path goes in before the front row, whose few tall firs then
  // stand over it.
  return [
    heaven(c, p, 0.7),
    glow(c, x, c.h * 0.5, c.w * 0.45, p.light, 0.8),
    disc(x, c.h * 0.44, c.w * (c.wide ? 0.05 : 0.1), p.light),
    row(0, 0.22, 22),
    `<path fill="${c.down(mix(p.far, p.horizon, 0.35), `${p.near} 70`)}" d="M0 ${c.h * 0.655}h${c.w}V${c.h}H0z"/>`,
    mist(c, c.h * 0.67, c.h * 0.14, p.light, 0.35),
    row(0.5, 0.3, 13),
    winding(
      c,
      c.down(p.light, `${mix(p.horizon, p.near, 0.5)} 50`, p.near),
      { x, y: c.h * 0.72, width: 2 },
      { x, y: c.h, width: c.w * 0.2 },
      c.w * 0.08,
    ),
    row(1, 0.42, 7),
  ].join("");
};

const city: Scene = (c, p, seed, random) => {
  const x = focus(c, random);
  // On a wide canvas the far row starts at 0.3 of the width, the middle one at 0.15 and the front
  // one at the edge, which steps the skyline down to the left. Windows are lit from the middle row
  // on; the far row passes undefined.
  const row = (depth: number, height: number, count: number) =>
    towers(mix(mix(p.far, p.horizon, 0.4), p.near, depth), `${seed}${depth}`, {
      from: c.wide ? c.w * (0.3 - depth * 0.3) : -10,
      to: c.w + 20,
      ground: c.h,
      height: c.h * height,
      count,
      lights: depth > 0.3 ? p.light : undefined,
    });
  return [
    heaven(c, p, 0.8),
    disc(x, c.h * 0.38, c.w * (c.wide ? 0.11 : 0.22), c.down(p.light, p.horizon)),
    row(0, 0.8, 13),
    mist(c, c.h * 0.7, c.h * 0.5, p.horizon, 0.5),
    row(0.5, 0.6, 10),
    mist(c, c.h * 0.9, c.h * 0.3, p.middle, 0.5),
    row(1, 0.3, 8),
  ].join("");
};

const farm: Scene = (c, p, seed, random) => {
  const x = focus(c, random);
  // Track and house both start at 0.62 of the height, with the house a little to the right. The
  // dark foreground comes last and covers the lower part of the track as it runs off to the left.
  return [
    heaven(c, p, 0.6),
    glow(c, x, c.h * 0.58, c.w * 0.5, p.light, 0.7, 0.6),
    land(c, mix(p.far, p.horizon, 0.45), "0 .57, .3 .53, .7 .58, 1 .54", { seed, rough: 0.15, smooth: true }),
    land(c, c.down(mix(p.far, p.horizon, 0.15), p.near), "0 .68, .35 .62, .75 .6, 1 .66", {
      seed,
      rough: 0.1,
      smooth: true,
    }),
    winding(
      c,
      c.down(p.light, mix(p.horizon, p.near, 0.6)),
      { x, y: c.h * 0.62, width: 2 },
      { x: x * 0.8, y: c.h, width: c.w * 0.16 },
      c.w * 0.14,
      1.2,
    ),
    house(x + c.w * 0.03, c.h * 0.62, c.h * 0.07, p.near, p.near, p.light),
    land(c, p.near, "0 .84, .4 .93, 1 .88", { seed, rough: 0.1, smooth: true }),
  ].join("");
};

const door: Scene = (c, p, seed, random) => {
  const x = focus(c, random);
  const half = c.h * 0.07;
  const ground = c.h * 0.74;
  const top = c.h * 0.36;
  // The light on the floor is symmetrical: 2 halves wide at the door and 2.4 more on each side
  // gives the 6.8 it runs back. Its drop of 0.26 reaches the bottom exactly, because the ground is
  // at 0.74. The doorway's sides stop one half below top, leaving room for the round arch.
  return [
    sky(c, p.high, p.near),
    stars(c, seed, 70, c.h * 0.7, p.light),
    glow(c, x, c.h * 0.55, c.h * 0.5, p.horizon, 0.7),
    `<path fill="${c.down(p.middle, p.near)}" d="M0 ${n(ground)}h${c.w}V${c.h}H0z"/>`,
    `<path fill="${c.down(`${p.light} 0 .8`, `${p.horizon} 100 0`)}" d="M${n(x - half)} ${n(ground)}h${n(half * 2)}l${n(half * 2.4)} ${n(c.h * 0.26)}h${n(-half * 6.8)}z"/>`,
    `<path fill="${c.down(p.light, p.horizon)}" d="M${n(x - half)} ${n(ground)}V${n(top + half)}a${n(half)} ${n(half)} 0 0 1 ${n(half * 2)} 0V${n(ground)}z"/>`,
    wanderer(x + half * 0.2, ground + c.h * 0.06, c.h * 0.15, p.near),
  ].join("");
};

const planet: Scene = (c, p, seed, random) => {
  const x = focus(c, random);
  // The planet's centre is at 0.38 of the height, so a wide canvas shows it from 0.04 to 0.72. The
  // smaller radius suits narrow ones: 162 on a canvas 600 high.
  const radius = c.h * (c.wide ? 0.34 : 0.27);
  return [
    sky(c, p.near, `${p.high} 60`, p.middle),
    stars(c, seed, 120, c.h * 0.8, p.light),
    glow(c, x, c.h * 0.38, radius * 1.6, p.horizon, 0.5),
    disc(x, c.h * 0.38, radius, c.down(p.light, `${p.horizon} 45`, p.middle)),
    land(c, c.down(p.far, p.near), range(seed, 0.8, 0.1, 4), { seed, rough: 0.5 }),
    land(c, p.near, "0 .9, .5 .87, 1 .92", { seed, rough: 0.1 }),
    wanderer(x - radius * 0.4, c.h * 0.885, c.h * 0.06, p.near),
  ].join("");
};

/**
 * The keys become the Landscape type, so a misspelt kind in a table of places fails to compile.
 * Since unnamed picks from the values, adding or reordering scenes can change what a name gets.
 */
const LANDSCAPES = { mountains, sea, coast, forest, city, farm, door, planet };

export type Landscape = keyof typeof LANDSCAPES;

/**
 * The calming layer takes the palette's near colour and goes over the finished scene, so no scene
 * should add its own.
 */
const paint = (c: Canvas, scene: Scene, colors: Palette, name: string, random: Random) =>
  scene(c, colors, name, random) + calm(c, colors.near);

/** A view of its own for each name, in one of the palettes. */
export const landscape = (c: Canvas, kind: Landscape, palette: number, name: string) =>
  paint(c, LANDSCAPES[kind], palettes[palette]!, name, randomOf(name));

/** Key art for a name that nobody has drawn for. */
export const unnamed = (c: Canvas, name: string) => {
  // One random source serves the palette, the scene and then the scene's own draws, in that order.
  // The view therefore differs from what landscape gives for the same name, where the source is
  // still fresh when the scene begins.
  const random = randomOf(name);
  const colors = random.pick(palettes);
  return paint(c, random.pick(Object.values(LANDSCAPES)), colors, name, random);
};
