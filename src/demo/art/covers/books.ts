/*
 * Paints book covers as strings of SVG for a canvas 400 wide and 600 high, one function per cover.
 * Each function adds up pieces from the shared parts and from the helpers here, and SVG paints
 * them in that order: the sky comes first and the lettering last, so moving a piece changes what
 * hides what. Helpers that scatter things start a generator from a fixed seed on each call, so a
 * cover comes out the same again.
 */
import { type Canvas, n } from "../canvas";
import { type Face, narrow, round, serif } from "../lettering/faces";
import { title } from "../lettering/letter";
import { write } from "../lettering/write";
import { aurora } from "../parts/aurora";
import { freighter, skiPlane } from "../parts/boats";
import { house, lighthouse } from "../parts/buildings";
import { person, wanderer } from "../parts/figures";
import { land, range } from "../parts/land";
import { grass } from "../parts/plants";
import { disc, glow, mist, moon, sky, stars } from "../parts/sky";
import { firs } from "../parts/trees";
import { shimmer } from "../parts/water";
import { randomOf } from "../random";
import type { World } from "../scene";
import { repeat } from "./repeat";

const MIDDLE = 200;

/**
 * Positions and heights are in canvas units. With the defaults, the first line of a title stands
 * on 126 and the second, 44 * 1.3 further down, on 183.2.
 */
type Print = {
  face?: Face;
  y?: number;
  /**
   * `write` shrinks a line wider than 330 on its own, so the lines of one title can differ in size
   * while their distance stays at 1.3 times this height.
   */
  height?: number;
  spacing?: number;
  fill: string;
  author: string;
  /**
   * Colour of the author's name, for covers whose foot differs from the top; without it the name
   * takes `fill`.
   */
  soft?: string;
};

/** A title in one or more lines at the top, and its author at the foot. */
const printed = (
  lines: string,
  { face = serif, y = 126, height = 44, spacing = 0.06, fill, author, soft = fill }: Print,
) =>
  lines
    .split("/")
    .map((line, index) =>
      write(face, line, { x: MIDDLE, y: y + index * height * 1.3, height, width: 330, fill, spacing }),
    )
    .join("") + write(face, author, { x: MIDDLE, y: 562, height: 14, width: 310, fill: soft, spacing: 0.3 });

/**
 * The glow has to come first, or it would wash over the metal and the glass. The flame reaches
 * from 334 to 398 and so fits between the two short bars, which end at 314 and begin again at 400.
 */
const lantern = (c: Canvas) =>
  glow(c, MIDDLE, 350, 210, "#ffc45c", 0.75) +
  `<path fill="none" stroke="#e9c98a" stroke-width="5" d="M160 286a40 46 0 0 1 80 0"/>` +
  `<path fill="#e9c98a" d="M148 292l14-20h76l14 20zM144 412h112v14H144z"/>` +
  `<path fill="${c.down("#fff3cc", "#ffb648")}" d="M154 294h92v116h-92z"/>` +
  `<path fill="#c9502a" d="M200 334c14 22 20 32 20 44a20 20 0 0 1-40 0c0-12 8-20 20-44z"/>` +
  `<path stroke="#8a6a34" stroke-width="5" d="M154 294v116M246 294v116M200 294v20M200 400v10"/>`;

const frost = () => {
  // Made once, outside the loop: made inside, it would put nine equal crystals on one spot.
  const random = randomOf("winterglass");
  return repeat(9, () => {
    const [x, y, size] = [random.between(80, 320), random.between(230, 490), random.between(16, 44)];
    // One arm points up from the origin and carries two twigs. At size 20 the stem ends at -20,
    // the pen goes back to -13, and the twigs run from there to 4.4 and -4.4 across, both at -17.
    const arm = `M0 0v${n(-size)}m0 ${n(size * 0.35)}l${n(size * 0.22)} ${n(-size * 0.2)}m${n(-size * 0.22)} ${n(size * 0.2)}l${n(-size * 0.22)} ${n(-size * 0.2)}`;
    // `rotate` turns about the origin, where the arm begins, so six steps of 60 degrees close the
    // star before the group moves it into place.
    const arms = repeat(6, (index) => `<path d="${arm}" transform="rotate(${index * 60})"/>`);
    return `<g transform="translate(${n(x)} ${n(y)})">${arms}</g>`;
  });
};

/**
 * Returns path data without an element, so one stroke serves all the masts. They stand 15.4 apart
 * from 8 to 393, with their tops between 270 and 460.
 */
const masts = () => {
  const random = randomOf("masts");
  return repeat(26, (index) => {
    const x = 8 + index * 15.4;
    const top = 520 - random.between(60, 250);
    return `M${n(x)} 600V${n(top)}m-7 12h14m-11 14h8`;
  });
};

/**
 * Nine steps of 30 lead from (60, 196) to (330, 466); `drop` lowers them while the foot stays at
 * 600. The wanderer on the amber cover is placed by hand at 226, the second tread at a `drop` of
 * 0, and has to move with the steps.
 */
const stair = (fill: string, drop: number) =>
  `<path fill="${fill}" d="M60 ${196 + drop}${repeat(9, () => "h30v30")}V600H60z"/>`;

const leaves = () => {
  const random = randomOf("hedge");
  // A leaf reaches 12 to the right of its start, so starts up to 234 stay inside the hedge, which
  // ends at 250. Whole numbers keep the data of 110 leaves short.
  const leaf = () =>
    `M${Math.round(random.between(152, 234))} ${Math.round(random.between(284, 494))}q6-9 12-3-5 8-12 3z`;
  return `<path fill="#5c9a52" d="${repeat(110, leaf)}"/>`;
};

/**
 * The left half only. The cover draws it again with x turned into 400 - x, so the broken end at
 * 176 faces its twin at 224 across a gap of 48. The piers run down to 602, and the water, painted
 * later, covers them from 500.
 */
const bridge = `M-10 372h172l14 8-12 12 10 10H-10zM20 402a80 92 0 0 1 150 0h-14a66 78 0 0 0-122 0zM-10 402h30v200h-30zM156 402h18v200h-18z`;

/**
 * `drawArt` finds a scene by the file name without its ending, so a key has to match that name
 * exactly. The coordinates are fixed for the poster format, which `drawArt` falls back to for
 * `book`. Mirrored things have linked numbers: the ship at 348 is reflected by 704 - y to 356, so
 * moving the ship means changing 704 too.
 */
export const bookCovers: World = {
  "book-firstlight": (c) =>
    sky(c, "#12261f", "#0b1713") +
    `<path fill="none" stroke="#b8954f" stroke-width="2.500" d="M10 10h380v580H10zM18 18h364v564H18z"/>` +
    lantern(c) +
    printed("First/light", { y: 146, height: 52, fill: "#f0d9a0", author: "Edwin Thorne Hallam", soft: "#b8954f" }),

  "book-northlight": (c) =>
    sky(c, "#e8e2d0", "#d7d3c2") +
    `<path fill="${c.down("#061426", "#14506a")}" d="M40 150h320v360H40z"/>` +
    aurora(c, ".1 .6, .3 .7, .5 .58, .7 .68, .9 .6", 200, ["#e6fff0", "#4fe3a6", "#3a7bd8"]) +
    `<path fill="#dff5ee" d="M40 452l90-14 110 10 120-12v74H40z"/>` +
    skiPlane(236, 464, 70, "#061426") +
    title(c, "northlight", 0.13, 0.8, "#12303c") +
    write(narrow, "Astrid Kelmoor", { x: MIDDLE, y: 560, height: 16, fill: "#12303c", spacing: 0.4 }),

  "book-lonebeacon": (c) =>
    sky(c, "#080a1c 0", "#1a1a48 55", "#4a2a6a") +
    stars(c, "beacon", 170, 560) +
    `<path fill="${c.across("#fff2b8 0 .8", "#fff2b8 100 0")}" d="M208 262L420 196v130z"/>` +
    disc(190, 560, 150, c.down("#a98fc0", "#3a2454 60")) +
    disc(130, 500, 18, "#8a6fa6") +
    disc(250, 470, 10, "#8a6fa6") +
    lighthouse(200, 420, 180, "#f2ecff", "#ffe27a") +
    printed("The lone/beacon", { face: narrow, y: 130, height: 56, fill: "#fff2b8", author: "Corin Pashley" }),

  "book-dustgarden": (c) =>
    sky(c, "#f0c78a 0", "#e39a5a 50", "#c4623a") +
    disc(318, 286, 40, "#fff0cf") +
    land(c, "#b4532f", range("dunes", 0.62, 0.08, 2), { seed: "d1", smooth: true, rough: 0.1 }) +
    land(c, "#8a3a26", "0 .74, .5 .69, 1 .76", { seed: "d2", smooth: true, rough: 0.1 }) +
    `<path fill="#f6e3c0" opacity=".35" d="M90 452a92 92 0 0 1 184 0z"/>` +
    `<path fill="none" stroke="#f6e3c0" stroke-width="4" d="M90 452a92 92 0 0 1 184 0zM182 360v92M118 386q64 30 128 0"/>` +
    repeat(4, (index) => person(126 + index * 38, 508, 44, "#3a140f")) +
    printed("Dust/garden", {
      face: narrow,
      y: 138,
      height: 62,
      fill: "#5a1f16",
      author: "Corin Pashley",
      soft: "#ffe2b4",
    }),

  "book-longplan": (c) =>
    sky(c, "#f3ead6", "#e6d5b0") +
    disc(258, 300, 78, "#d8402c") +
    `<path fill="#16324a" d="${bridge}"/>` +
    `<path fill="#16324a" opacity=".28" transform="translate(400)scale(-1 1)" d="${bridge}"/>` +
    `<path fill="#5f8f9a" d="M0 500h400v100H0z"/>` +
    printed("The long/plan", {
      face: round,
      y: 126,
      height: 46,
      fill: "#16324a",
      author: "Viktor Saal",
      soft: "#f3ead6",
    }),

  "book-winterglass": (c) =>
    sky(c, "#22334a", "#101a2a") +
    `<path fill="${c.down("#8fb4d0", "#dfeef5 60", "#a9c8dc")}" d="M60 190h280v330H60z"/>` +
    glow(c, 262, 266, 76, "#fff3d6", 0.8) +
    `<g fill="none" stroke="#fff" stroke-width="2.200" opacity=".9">${frost()}</g>` +
    `<path fill="none" stroke="#eef5f8" stroke-width="12" d="M60 190h280v330H60zM200 190v330M60 350h280"/><path fill="#eef5f8" d="M46 516h308v16H46z"/>` +
    printed("Winterglass", { y: 152, height: 46, fill: "#eef5f8", author: "Mirela Costin", soft: "#a9c8dc" }),

  "book-greyforest": (c) =>
    sky(c, "#8f9a9c 0", "#b9c0bd 50", "#6a7476") +
    mist(c, 400, 200, "#e6ebe8", 0.8) +
    `<path fill="none" stroke="#1b2326" stroke-width="2.600" d="${masts()}"/>` +
    `<path fill="none" stroke="#1b2326" stroke-width="4" d="M246 600V266m-12 22h24m-20 24h16"/>` +
    glow(c, 246, 262, 60, "#ff3b2f", 0.9) +
    disc(246, 262, 6, "#ff5a4a") +
    wanderer(66, 584, 84, "#0d1315") +
    printed("Grey/forest", {
      face: narrow,
      y: 134,
      height: 62,
      fill: "#1b2326",
      author: "Dane Okonjo",
      soft: "#f2f5f3",
    }),

  "book-amberstair": (c) =>
    sky(c, "#0f3a3c 0", "#1a6a66 45", "#0a2426") +
    moon(c, 300, 214, 30, "#fff0c8", "#e8b860") +
    stair(c.down("#ffd27a 20", "#d9822b 60", "#6a3414"), 0) +
    `<path fill="${c.down("#2f9a90 0 .75", "#06201f 60 .95")}" d="M0 430h400v170H0z"/>` +
    shimmer(300, 436, 60, 70, "#fff0c8", "amber") +
    wanderer(104, 226, 56, "#0a2426") +
    printed("The amber/stair", { y: 96, height: 40, fill: "#ffe2a4", author: "Isolde Marchetti" }),

  "book-quietgarden": (c) =>
    sky(c, "#f6efe2", "#e9e4cc") +
    `<path fill="#7fa05a" d="M0 486h400v114H0z"/>` +
    `<path fill="#2f5d3a" d="M150 500V300q0-26 26-26h48q26 0 26 26v200z"/>` +
    leaves() +
    person(82, 508, 96, "#27402c") +
    person(318, 508, 92, "#b4492f", true) +
    `<path fill="none" stroke="#27402c" stroke-width="4" d="M98 452l44-20m-42 8l40 4M302 452l-42-20m40 8l-38 4"/>` +
    printed("A quiet/garden", { y: 140, height: 46, fill: "#27402c", author: "Nora Lindqvist-Bay", soft: "#f6efe2" }),

  "book-highmeadow": (c) =>
    sky(c, "#3f8fc4 0", "#a6d4e6 55", "#f4efe0") +
    `<path fill="#6b4a34" d="M70 366h260q-30 60-80 74-20 34-50 52-26-26-44-50-56-16-86-76z"/>` +
    `<path fill="#6fae4a" d="M60 368q20-34 140-34t140 34q-70 14-140 14T60 368z"/>` +
    house(232, 352, 44, "#fff6e0", "#b4492f", "#ffd27a") +
    firs("#2f6a3c", "meadow", [92, 170], () => 354, 44, 5) +
    grass("#4f8a34", "blades", [80, 320], 366, 12, 40) +
    [150, 300, 230]
      .map(
        (x, index) =>
          `<path fill="#fff" opacity=".9" d="M${x - 90} ${520 - index * 26}q10-26 40-20 20-28 52-8 34-10 40 28z"/>`,
      )
      .join("") +
    printed("High/meadow", {
      face: round,
      y: 132,
      height: 52,
      fill: "#fffbe9",
      author: "Tobias Wrenfield",
      soft: "#2f5a74",
    }),

  "book-stillwater": (c) =>
    sky(c, "#e88f6a 0", "#f4c49a 50", "#f9e3c4 60") +
    disc(MIDDLE, 350, 62, "#d8402c") +
    `<path fill="${c.down("#d98a6a", "#5f5a78 40", "#26304e")}" d="M0 350h400v250H0z"/>` +
    `<path fill="#d8402c" opacity=".5" d="M138 350a62 62 0 0 0 124 0z"/>` +
    freighter(MIDDLE, 348, 120, "#1a2038") +
    `<g opacity=".4" transform="translate(0 704)scale(1 -1)">${freighter(MIDDLE, 348, 120, "#1a2038")}</g>` +
    printed("Still/water", { y: 146, height: 56, fill: "#1a2038", author: "Marguerite Osei", soft: "#f9e3c4" }),
};
