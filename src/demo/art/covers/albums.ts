/*
 * Draws square album covers as SVG markup, with one function for each cover. A cover is a single
 * string of layers, and SVG paints them in that order, so backdrops come first and whatever
 * follows lies over them. Coordinates are written for a canvas of 400 by 400. Calling c.down or
 * c.across stores a gradient on the canvas and returns just a reference to it, so the markup has
 * to be finished by the same canvas.
 */
import { type Canvas, n } from "../canvas";
import { narrow, round, serif } from "../lettering/faces";
import { title } from "../lettering/letter";
import { write } from "../lettering/write";
import { aurora } from "../parts/aurora";
import { house } from "../parts/buildings";
import { mule, wanderer } from "../parts/figures";
import { land } from "../parts/land";
import { disc, glow, sky, stars } from "../parts/sky";
import { winding } from "../parts/water";
import type { World } from "../scene";
import { repeat } from "./repeat";

/**
 * The stroke lies half inside and half outside the radius: 26 with a width of 7 covers 22.5 to
 * 29.5.
 */
const ring = (x: number, y: number, radius: number, stroke: string, width: number, opacity = 1) =>
  `<circle cx="${n(x)}" cy="${n(y)}" r="${n(radius)}" fill="none" stroke="${stroke}" stroke-width="${width}" opacity="${n(opacity)}"/>`;

const telegraphPoles = () =>
  repeat(7, (index) => {
    // Position, height and foot all grow with this one factor, which gives the perspective: 1 for
    // the first pole, about 13.9 for the seventh.
    const near = 1.55 ** index;
    const [x, tall] = [214 + near * 12, near * 9];
    // Goes up from the foot, then back down and left to draw a crossbar centred on the pole.
    // Starting with an absolute M lets the poles be joined into one path.
    return `M${n(x)} ${n(268 + near * 1.6)}v${n(-tall)}m${n(-tall * 0.16)} ${n(tall * 0.14)}h${n(tall * 0.32)}`;
  });

/** A band that sways across the whole cover. */
const wave = (fill: string, y: number, swing: number, shift: number) =>
  `<path fill="${fill}" d="M-10 ${n(y)}c${n(60 + shift)} ${n(-swing)} ${n(120 + shift)} ${n(-swing)} 210 0s${n(150 - shift)} ${n(swing)} 210 0V410H-10z"/>`;

/**
 * From the top band to the bottom one: the first lies at y 160 with a swing of 50, the tenth at
 * 349 with 23. A wave is filled down to 410, so each has to be painted after the one above it. The
 * shift moves just the curve's control points; the ends stay at -10 and 410, beyond both edges.
 */
const DRIFT = [
  "#ffd166",
  "#ff9f5a",
  "#f26a5e",
  "#c9437a",
  "#7f3a8f",
  "#3d3a8c",
  "#1f5a96",
  "#1b8a94",
  "#5cc0a0",
  "#f6e7b4",
];
/**
 * From the outside in, with radii of 190, 160, 130, 100 and 70. In reverse the largest disc would
 * hide the others, and an eighth colour would get a negative radius.
 */
const SEVENTIES = ["#f4d58d", "#e9a23b", "#d9652b", "#a83a24", "#5e2a20"];

const folds = (c: Canvas) =>
  repeat(9, (index) => {
    // A gradient spans the shape it fills, so the bright stop falls at 60% of each fold, not of
    // the cover.
    const fill = c.across("#2a0612", "#7d1733 45", "#b02a48 60", "#2a0612");
    // Folds are 46 wide but 45 apart, so neighbours overlap by 1 and leave no gap. The bends
    // alternate so that touching edges curve alike: an even fold's right edge and the next one's
    // left edge both bend by -6.
    return `<path fill="${fill}" d="M${index * 45 - 4} 0h46q${index % 2 ? 8 : -6} 200 0 400h-46q${index % 2 ? -6 : 8}-200 0-400z"/>`;
  });

/**
 * Some covers rely on tricks of order or path. In "album-farorbit" the whole ring lies under the
 * planet and half of it is drawn again on top; that arc's ends are the tips of the ellipse of
 * radius 172 tilted by -18 degrees, so a new tilt or size needs new ends. In "album-porches" each
 * railing post ends in an M that takes its coordinates from the next post, and the closing "0 0"
 * serves the last. In "album-orb" six bars in a dark colour, 1.5 to 8 thick, cut the disc into
 * stripes.
 */
export const albumCovers: World = {
  "album-glow-ost": (c) =>
    sky(c, "#020713 0", "#0a2a44 55", "#2d8a8a 82") +
    stars(c, "score", 70, 260) +
    aurora(c, "-.05 .66, .25 .78, .5 .62, .75 .76, 1.05 .64", 260, ["#e6fff0", "#4fe3a6", "#3a7bd8"]) +
    land(c, c.down("#7fd8c8", "#123c50 30", "#030811"), "0 .82, 1 .815", { rough: 0.01 }) +
    wanderer(200, 352, 34, "#030811") +
    title(c, "northlight", 0.09, 0.8, "#eafff8") +
    write(narrow, "Ilse Verhoeven", { x: 200, y: 84, height: 9, fill: "#a8e8d8", spacing: 0.4 }),

  "album-embers-ost": (c) =>
    sky(c, "#140b16 0", "#4a1a2a 34", "#d2542c 56", "#ffb057 64") +
    land(c, "#1c1018", "0 .64, .4 .62, 1 .645", { seed: "plain", rough: 0.05 }) +
    glow(c, 226, 262, 190, "#ff8a3a", 0.7, 0.5) +
    winding(
      c,
      c.down("#fff0c0", "#ff9a3c 30", "#b32a10"),
      { x: 226, y: 256, width: 3 },
      { x: 170, y: 410, width: 120 },
      50,
    ) +
    wanderer(110, 330, 60, "#0a0508") +
    mule(58, 331, 46, "#0a0508") +
    title(c, "emberline", 0.1, 0.78, "#ffe9c8") +
    write(serif, "Songs from the plain", { x: 200, y: 100, height: 10, fill: "#ffc896", spacing: 0.3 }),

  "album-longhorizons-ost": (c) =>
    sky(c, "#e9dcc3 0", "#e9c79a 45", "#d98f5c 66") +
    disc(110, 214, 34, "#fdf3dc") +
    land(c, "#a65f3e", "0 .64, .5 .625, 1 .65", { seed: "far", rough: 0.06 }) +
    land(c, "#7b4230", "0 .69, .5 .67, 1 .66", { seed: "mid", rough: 0.03 }) +
    land(c, "#47261f", "0 .86, .5 .84, 1 .8", { seed: "near", rough: 0.03 }) +
    `<path fill="none" stroke="#2c1713" stroke-width="2.4" d="${telegraphPoles()}"/>` +
    write(narrow, "The long horizons", { x: 200, y: 66, height: 30, width: 330, fill: "#5e2f22", spacing: 0.12 }) +
    write(narrow, "Ilse Verhoeven", { x: 200, y: 90, height: 10, fill: "#8a5238", spacing: 0.4 }),

  "album-orb": (c) =>
    sky(c, "#07070d", "#15101f 70", "#2b1740") +
    glow(c, 200, 190, 200, "#8a4dff", 0.5) +
    disc(200, 184, 108, c.down("#ffe3f4 0", "#ff7ac0 22", "#7a3cf0 55", "#101c6a 82", "#38d6ff")) +
    repeat(
      6,
      (index) => `<path stroke="#0b0714" stroke-width="${n(1.5 + index * 1.3)}" d="M90 ${n(206 + index * 15)}h220"/>`,
    ) +
    `<ellipse cx="164" cy="122" rx="34" ry="16" fill="#fff" opacity=".55" transform="rotate(-28 164 122)"/>` +
    write(round, "Orb", { x: 200, y: 352, height: 34, fill: "#ffe3f4", spacing: 0.5 }) +
    write(round, "Pell & Vantor", { x: 200, y: 376, height: 10, fill: "#b48cf0", spacing: 0.4 }),

  "album-softsignal": (c) =>
    sky(c, "#e7e0d2", "#d9cfbb") +
    repeat(9, (index) => ring(290, 270, 26 + index * 27, "#c8412f", 7, 1 - index * 0.1)) +
    `<path fill="#1d2a33" d="M232 400V226h116v174z"/><path fill="#ffd98a" d="M262 252h56v46h-56z"/><path stroke="#1d2a33" stroke-width="4" d="M290 250v50M290 226v-40m-16 8h32"/>` +
    write(narrow, "Soft", { x: 76, y: 84, height: 50, fill: "#1d2a33" }) +
    write(narrow, "Signal", { x: 92, y: 144, height: 50, fill: "#1d2a33" }) +
    write(narrow, "The unlit windows", { x: 102, y: 374, height: 11, fill: "#1d2a33", spacing: 0.25 }),

  "album-driftway": (c) =>
    sky(c, "#1d1147", "#ff9f5a") +
    disc(282, 148, 50, "#fff1c4") +
    DRIFT.map((fill, index) => wave(fill, 160 + index * 21, 50 - index * 3, index * 6)).join("") +
    `<path fill="#1d1147" d="M96 352h70q-6 18-22 18h-26q-16 0-22-18zM128 348v-54q30 26 34 50z"/>` +
    write(round, "Driftway", { x: 200, y: 66, height: 34, fill: "#fff1c4", spacing: 0.12 }),

  "album-porches": (c) =>
    sky(c, "#f7ead0", "#f3dcae") +
    SEVENTIES.map((fill, index) => disc(200, 300, 190 - index * 30, fill)).join("") +
    `<path fill="#2d1a17" d="M0 300h400v100H0z"/>` +
    house(200, 302, 108, "#f7ead0", "#2d1a17", "#e9a23b") +
    `<path stroke="#2d1a17" stroke-width="4" d="M110 276h180M${repeat(10, (index) => `${110 + index * 20} 276v26M`)}0 0"/>` +
    write(round, "Porches", { x: 200, y: 66, height: 40, fill: "#5e2a20", spacing: 0.08 }) +
    write(narrow, "The Maple Street Callers", { x: 200, y: 380, height: 12, fill: "#f4d58d", spacing: 0.3 }),

  "album-velvet": (c) =>
    folds(c) +
    `<path fill="${c.down("#12030a 0 .1", "#12030a 100 .7")}" d="M0 0h400v400H0z"/>` +
    ring(200, 176, 92, "#f0c987", 3) +
    repeat(
      12,
      (index) => `<path stroke="#f0c987" stroke-width="3" d="M200 94v10" transform="rotate(${index * 30} 200 176)"/>`,
    ) +
    `<path fill="none" stroke="#f0c987" stroke-width="4" stroke-linecap="round" d="M200 176l-30-44M200 176l4-66"/>` +
    write(serif, "Velvet hours", { x: 200, y: 328, height: 30, width: 320, fill: "#ffe6bd", spacing: 0.16 }) +
    write(serif, "Sorrel Adeyne", { x: 200, y: 356, height: 12, fill: "#f0c987", spacing: 0.35 }),

  "album-farorbit": (c) =>
    sky(c, "#05070f", "#0f1a33") +
    stars(c, "orbit", 150, 400) +
    `<g transform="rotate(-18 200 214)"><ellipse cx="200" cy="214" rx="172" ry="44" fill="none" stroke="#f2b45c" stroke-width="9"/></g>` +
    disc(200, 214, 88, c.down("#ffe1a8", "#e58a4a 45", "#5b2140")) +
    `<path fill="none" stroke="#f2b45c" stroke-width="9" d="M36.400 267.100A172 44 -18 0 0 363.600 160.900"/>` +
    `<path fill="#fff" d="M322 92l9 17h-18zM315 111h14v9h-14z"/>` +
    write(narrow, "Far orbit", { x: 200, y: 58, height: 32, fill: "#ffe1a8", spacing: 0.5 }) +
    write(narrow, "Tidal Parade", { x: 200, y: 376, height: 13, fill: "#e5b98a", spacing: 0.5 }),

  "album-mesa": (c) =>
    sky(c, "#f6b45a 0", "#ee7a3e 50", "#c63f2c 80") +
    disc(300, 120, 40, "#ffe9b8") +
    write(narrow, "Mesa", { x: 200, y: 262, height: 168, width: 350, fill: "#7c1d22", spacing: 0.04 }) +
    `<path fill="#4a1018" d="M0 400V300l40-8 12-52h92l14 48 60 12 16-30h66l14 26 86 14v90z"/><path fill="#240810" d="M0 400v-52l120-14 140 18 140-10v58z"/>` +
    write(narrow, "Dez Marrowby", { x: 200, y: 384, height: 14, fill: "#ffd9a0", spacing: 0.5 }),
};
