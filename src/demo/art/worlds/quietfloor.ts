/*
 * Paints a hotel in one-point perspective and a few flat views of it, as SVG strings that the
 * table at the end combines with figures, a title or a calming layer. The corridor is computed
 * from a vanishing point, so the same code serves tall and wide canvases. The closed door and the
 * facade scale with the canvas height, while the piano room is drawn at fixed coordinates.
 * Painting order does the work of depth throughout: what comes later in a string covers what came
 * before.
 */
import { type Canvas, n } from "../canvas";
import { title } from "../lettering/letter";
import { person, wanderer } from "../parts/figures";
import { calm } from "../parts/finish";
import { disc, glow, sky } from "../parts/sky";
import type { World } from "../scene";

const INK = "#06100e";
const BRASS = "#e8b96a";

/** How large a thing `steps` doors away looks. */
const shrink = (steps: number) => 1 / (1 + steps * 0.55);

/**
 * The points must follow the outline in order, since they are joined by straight lines and closed;
 * crossing them would give a bow tie.
 */
const quad = (fill: string, points: readonly (readonly [number, number])[]) =>
  `<path fill="${fill}" d="M${points.map(([x, y]) => `${n(x)} ${n(y)}`).join("L")}z"/>`;

/** A hotel corridor that runs away to the point (x, y). */
const corridor = (c: Canvas, x: number, y: number, doors = 6) => {
  // Scale of the end wall. Six doors give 1 / (1 + 6 * 0.55), about 0.23, so the wall is just
  // under a quarter of the canvas in each direction.
  const end = shrink(doors);
  // Maps a place in the corridor to the canvas: side runs from 0 at the left to 1 at the right,
  // height from 0 at the ceiling to 1 at the floor, and scale from 1 at the viewer to 0 at the
  // vanishing point. On 400 by 600 with the point at (200, 292), at(0, 1, 0.2326) lands near
  // (153.5, 363.6).
  const at = (side: number, height: number, scale: number) =>
    [x + (side * c.w - x) * scale, y + (height * c.h - y) * scale] as const;
  const wall = (side: 0 | 1) => {
    const parts = Array.from({ length: doors }, (_, index) => {
      // A door fills half of its step, from 0.18 to 0.68. The lamp at 0.93 hangs midway to the
      // next door, which begins at 1.18.
      const near = shrink(index + 0.18);
      const far = shrink(index + 0.68);
      const lamp = at(side, 0.36, shrink(index + 0.93));
      const size = 70 * shrink(index + 0.93);
      // The dark frame is painted first and the brown leaf inside it. Pulling the near edge in by
      // 1.5% and pushing the far edge out by as much leaves a rim that shrinks with distance.
      return (
        quad("#0a1c19", [at(side, 1, near), at(side, 0.24, near), at(side, 0.24, far), at(side, 1, far)]) +
        quad("#5b3a22", [
          at(side, 1, near * 0.985),
          at(side, 0.27, near * 0.985),
          at(side, 0.27, far * 1.015),
          at(side, 1, far * 1.015),
        ]) +
        glow(c, lamp[0], lamp[1], size, "#ffc978", 0.75) +
        disc(lamp[0], lamp[1], size * 0.07, "#fff0cc")
      );
    });
    // Doors are built from near to far but must be painted from far to near, so that the glow of a
    // close lamp falls over the doors behind it.
    return parts.reverse().join("");
  };
  // Takes -1 or 1 and gives the rug's edges at 0.2 and 0.8 of the floor's width.
  const rug = (side: number) => 0.5 + side * 0.3;
  // Two stripes for each door step. A stripe covers 0.22 of its half step, and the last one for
  // six doors ends at 5.72, short of the end wall at 6.
  const stripes = Array.from({ length: doors * 2 }, (_, index) => {
    const near = shrink(index / 2);
    const far = shrink(index / 2 + 0.22);
    return quad("#8d2b2b", [at(rug(-1), 1, near), at(rug(1), 1, near), at(rug(1), 1, far), at(rug(-1), 1, far)]);
  });
  const [left, top] = at(0, 0, end);
  const [right, bottom] = at(1, 1, end);
  // Half the width of the bright doorway, which so takes two fifths of the end wall.
  const half = (right - left) * 0.2;
  const middle = (left + right) / 2;
  // Ceiling, floor and side walls meet exactly at the corners of the end wall. The end wall
  // precedes its glow, which it would otherwise hide, and the doorway follows to stay crisp. The
  // last shape spreads the light from the doorway's foot to the middle 24% of the bottom edge,
  // fading as it comes.
  return [
    quad(c.down("#07110f", "#16302a"), [
      [0, 0],
      [c.w, 0],
      [right, top],
      [left, top],
    ]),
    quad(c.down("#3a1f18", "#150b0a"), [
      [0, c.h],
      [c.w, c.h],
      [right, bottom],
      [left, bottom],
    ]),
    quad(c.across("#0c211d", "#2c5a4d"), [
      [0, 0],
      [left, top],
      [left, bottom],
      [0, c.h],
    ]),
    quad(c.across("#2c5a4d", "#0c211d"), [
      [c.w, 0],
      [right, top],
      [right, bottom],
      [c.w, c.h],
    ]),
    quad("#5f191f", [at(rug(-1), 1, 1), at(rug(1), 1, 1), at(rug(1), 1, end), at(rug(-1), 1, end)]),
    ...stripes,
    wall(0),
    wall(1),
    quad("#2f6354", [
      [left, top],
      [right, top],
      [right, bottom],
      [left, bottom],
    ]),
    glow(c, middle, (top + bottom) / 2, (right - left) * 1.6, "#ffdf9e", 0.8),
    quad("#fff3d2", [
      [middle - half, bottom],
      [middle - half, top + (bottom - top) * 0.24],
      [middle + half, top + (bottom - top) * 0.24],
      [middle + half, bottom],
    ]),
    quad(c.down("#ffe9b8 0 .55", "#ffe9b8 100 0"), [
      [middle - half, bottom],
      [middle + half, bottom],
      at(0.62, 1, 1),
      at(0.38, 1, 1),
    ]),
  ].join("");
};

/** A closed door seen from the front, light under it. */
const closedDoor = (c: Canvas, x: number, width: number, ajar = 0) => {
  const ground = c.h * 0.86;
  const top = c.h * 0.12;
  // How far the leaf's left edge moves right to bare the lit opening behind it. With width 190 and
  // ajar 0.3 the gap is 57 and the leaf keeps 133.
  const gap = width * ajar;
  // The bright opening is painted before the leaf, and the leaf stops 5 units above the ground,
  // which leaves a strip of light even when the door is shut. On the floor the light spreads
  // evenly for a shut door. For an open one its top edge shrinks to 0.7 of the width, whatever the
  // gap, so the patch leans left.
  return [
    sky(c, "#12302a", "#1c443a 70", "#0b1d19"),
    `<path fill="${c.down("#4a161b", "#1c080a")}" d="M0 ${n(ground)}h${c.w}V${c.h}H0z"/>`,
    `<path stroke="${BRASS}" stroke-opacity=".35" stroke-width="2" d="M0 ${n(c.h * 0.58)}h${c.w}"/>`,
    `<path fill="${INK}" d="M${n(x - 14)} ${n(ground)}V${n(top - 14)}h${n(width + 28)}V${n(ground)}z"/>`,
    `<path fill="${c.down("#fff1cc", "#ffc36b")}" d="M${n(x)} ${n(ground)}V${n(top)}h${n(width)}V${n(ground)}z"/>`,
    `<path fill="${c.across("#6b4427", "#3f2716")}" d="M${n(x + gap)} ${n(ground - 5)}V${n(top)}h${n(width - gap)}V${n(ground - 5)}z"/>`,
    `<path fill="none" stroke="#2a180c" stroke-width="3" d="M${n(x + gap + width * 0.14)} ${n(top + 26)}h${n((width - gap) * 0.7)}v${n(c.h * 0.26)}h${n(-(width - gap) * 0.7)}zm0 ${n(c.h * 0.32)}h${n((width - gap) * 0.7)}v${n(c.h * 0.26)}h${n(-(width - gap) * 0.7)}z"/>`,
    disc(x + gap + width * 0.08, c.h * 0.53, 5, BRASS),
    `<path fill="${c.down("#ffd68c 0 .7", "#ffd68c 100 0")}" d="M${n(x)} ${n(ground)}h${n(width * (ajar ? 0.7 : 1))}l60 ${n(c.h - ground)}h${n(-width - 120)}z"/>`,
  ].join("");
};

/**
 * Drawn around its own origin, the middle of the tray's top edge, then moved into place.
 */
const tray = (x: number, y: number) =>
  `<g transform="translate(${x} ${y})"><path fill="#c9d4cf" d="M-52 0h104v5h-104z"/><path fill="#9fb0aa" d="M-34 0a34 30 0 0 1 68 0z"/><path fill="#eef4f1" d="M-22-10a26 20 0 0 1 18-14c-6 4-10 9-11 14z"/><circle cy="-33" r="4" fill="#c9d4cf"/></g>`;

/**
 * The window light on the floor widens from 172 units at y 330 to 382 at y 450, so the drawing
 * suits a canvas 450 high.
 */
const piano = (c: Canvas) =>
  [
    sky(c, "#081418", "#12282c"),
    `<path fill="${c.down("#cfe9ff", "#7fa9c4")}" d="M470 50h52v190h-52zM530 50h52v190h-52zM590 50h52v190h-52z"/>`,
    `<path fill="${c.down("#bfe0f5 0 .4", "#bfe0f5 100 0")}" d="M470 330h172l90 120H350z"/>`,
    `<path fill="#04090b" d="M430 262c40-14 96-10 130-34 30-22 66-26 92-8 24 16 26 40 26 52v10H430zM440 282h230v14H440zM452 296h9l-4 92h-7zM640 296h9l4 92h-7zM545 296h8v92h-8zM424 268h16v14h-16zM456 258l96-112 78 14-16 66z"/>`,
    `<path fill="#eaf4f8" d="M426 280h16v4h-16z"/>`,
    person(398, 392, 150, "#04090b"),
  ].join("");

/** Every floor of the hotel is lit but one. */
const facade = (c: Canvas, x: number, width: number) => {
  const floors = 11;
  const rise = (c.h * 0.9) / floors;
  const columns = 9;
  const pitch = width / columns;
  // Panes are gathered into two path strings, so 99 windows need two elements and the lit ones
  // share one gradient from top to bottom.
  let lit = "";
  let dark = "";
  for (let floor = 0; floor < floors; floor++)
    for (let column = 0; column < columns; column++) {
      // Margins of 0.28 on either side of 0.44 centre the pane in its column. Floors count down
      // from the top, so floor 2 is the third row.
      const pane = `M${n(x + pitch * (column + 0.28))} ${n(c.h * 0.12 + rise * floor)}h${n(pitch * 0.44)}v${n(rise * 0.58)}h${n(-pitch * 0.44)}z`;
      if (floor === 2) dark += pane;
      else lit += pane;
    }
  return [
    sky(c, "#07121a", "#14303a 60", "#2f5a5c"),
    `<path fill="${c.down("#10211f", "#0a1614")}" d="M${n(x)} ${c.h}V${n(c.h * 0.08)}h${n(width)}V${c.h}zM${n(x - 8)} ${n(c.h * 0.08)}h${n(width + 16)}v-8h${n(-width - 16)}z"/>`,
    `<path fill="${c.down("#ffdf9e", "#e09a4a")}" d="${lit}"/><path fill="#050b0b" d="${dark}"/>`,
  ].join("");
};

/**
 * The door count sets the depth: 8 doors shrink the end wall to about 0.19 of the canvas, 5 leave
 * it at about 0.27. Where calm is used it comes last, to lie over the finished picture.
 */
export const quietfloor: World = {
  "poster-quietfloor": (c) =>
    corridor(c, 200, 292) + wanderer(200, 404, 84, INK) + title(c, "quietfloor", 0.055, 0.72, "#fbe7bd"),
  "backdrop-quietfloor": (c) => corridor(c, 560, 196) + wanderer(560, 292, 76, INK) + calm(c, INK, 0.85),
  "ep-quietfloor-1": (c) => corridor(c, 500, 180, 8) + person(474, 322, 128, INK) + calm(c, INK, 0.6),
  "ep-quietfloor-2": (c) => corridor(c, 640, 250, 5) + calm(c, INK, 0.6),
  "ep-quietfloor-3": (c) => closedDoor(c, 470, 180) + tray(430, 404) + calm(c, INK, 0.6),
  "ep-quietfloor-4": (c) => piano(c) + calm(c, INK, 0.5),
  "ep-quietfloor-5": (c) => closedDoor(c, 500, 190, 0.3) + wanderer(430, 420, 230, INK) + calm(c, INK, 0.6),
  "ep-quietfloor-6": (c) => facade(c, 430, 300) + calm(c, INK, 0.6),
};
