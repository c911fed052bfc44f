/*
 * Paints a lit viaduct over water at night, with one lorry crossing. A shared function builds the
 * scene around a focal x, and the two entries add a foreground bank, a person and either a title
 * or a calming layer. The bank paths are fixed to their own canvas format, while the bridge, water
 * and lorry are measured in canvas heights.
 */
import { type Canvas, n } from "../canvas";
import { title } from "../lettering/letter";
import { towers } from "../parts/buildings";
import { person } from "../parts/figures";
import { calm } from "../parts/finish";
import { glow, mist, sky } from "../parts/sky";
import { shimmer } from "../parts/water";
import type { World } from "../scene";

const INK = "#0b0d0c";
const SODIUM = "#f0a63a";

const viaduct = (c: Canvas, deck: number, water: number, span: number, first: number) => {
  // An opening takes 0.8 of the span and leaves 0.2 for the pier. Keep first within 0.6 of the
  // span, or solid wall shows at the left where another arch belongs.
  const radius = span * 0.4;
  let openings = "";
  for (let x = first; x < c.w + span; x += span)
    openings += `M${n(x - radius)} ${n(water)}V${n(deck + radius + 26)}a${n(radius)} ${n(radius)} 0 0 1 ${n(radius * 2)} 0V${n(water)}z`;
  // The even-odd rule turns the openings into holes through which the glow and towers show. It
  // would fill any part of an opening outside the band, so the band has to span the whole canvas.
  // Each crown lies 26 units below the deck.
  return (
    `<path fill="${c.down("#2b2a22", INK)}" fill-rule="evenodd" d="M0 ${n(deck)}h${c.w}V${n(water)}H0z${openings}"/>` +
    `<path fill="#3d3a2c" d="M0 ${n(deck - 7)}h${c.w}v7H0z"/>`
  );
};

/**
 * The lorry faces left, its base at y and its middle at x. The beam is twice its length and fades
 * out away from the cab.
 */
const lorry = (c: Canvas, x: number, y: number, length: number) =>
  `<path fill="${c.across(`${SODIUM} 0 0`, "#ffe9b0 100 .95")}" d="M${n(x - length * 0.5)} ${n(y - length * 0.14)}l${n(-length * 2)} ${n(-length * 0.22)}v${n(length * 0.34)}z"/>` +
  `<path fill="${INK}" d="M${n(x - length * 0.5)} ${n(y)}v${n(-length * 0.22)}l${n(length * 0.06)} ${n(-length * 0.16)}h${n(length * 0.2)}v${n(length * 0.08)}h${n(length * 0.03)}v${n(-length * 0.2)}h${n(length * 0.71)}v${n(length * 0.5)}z"/>`;

const night = (c: Canvas, x: number) => {
  const deck = c.h * 0.4;
  const water = c.h * 0.72;
  // At height 600 the deck is at 240, the water at 432 and the span is 180.
  const span = c.h * 0.3;
  // Passing x % span puts an arch centre at x itself: 200 % 180 starts at 20, and the next is 200.
  // The reflections at x and one span to either side therefore fall under arches. Water has to be
  // painted before them.
  return [
    sky(c, "#0a0f10 0", "#1a2320 30", "#5c4520 60", "#b97a26 74"),
    glow(c, x, water, c.h * 0.7, SODIUM, 0.75),
    towers("#2a2517", "stonebridge", {
      from: -10,
      to: c.w + 10,
      ground: water,
      height: c.h * 0.22,
      count: c.wide ? 30 : 14,
      lights: "#f4c46a",
    }),
    mist(c, water, c.h * 0.3, "#d08a30", 0.55),
    viaduct(c, deck, water, span, x % span),
    lorry(c, x + c.h * 0.12, deck - 6, c.h * 0.13),
    `<path fill="${c.down("#6b4a1c", "#1a1810 40", INK)}" d="M0 ${n(water)}h${c.w}V${c.h}H0z"/>`,
    shimmer(x, water + 3, span * 0.8, c.h * 0.24, "#ffcf7a", "toll"),
    shimmer(x - span, water + 3, span * 0.5, c.h * 0.14, SODIUM, "toll2"),
    shimmer(x + span, water + 3, span * 0.5, c.h * 0.14, SODIUM, "toll3"),
  ].join("");
};

export const stonebridge: World = {
  "poster-stonebridge": (c) =>
    night(c, 200) +
    `<path fill="${INK}" d="M0 520c90-14 180-8 250 6s110 20 150 18v56H0z"/>` +
    person(150, 518, 66, INK) +
    title(c, "stonebridge", 0.1, 0.8, "#ffdf9e"),
  "thumb-stonebridge": (c) =>
    night(c, 580) +
    `<path fill="${INK}" d="M430 400c110-16 240-10 370-4v54H400z"/>` +
    person(640, 396, 66, INK) +
    calm(c, INK, 0.85),
};
