/*
 * Makes the pictures of the invented games: a box and four screens for each entry of `games`,
 * keyed by file name. The entries are functions that draw nothing until they are given a canvas.
 * Both kinds lay banded sky, far hills and near hills, then put the game's figure in front; a box
 * adds its title last. The word in the file name is also the random seed, so renaming a game
 * changes its landscape too.
 */
import type { Canvas } from "../canvas";
import { mix } from "../color";
import { randomOf } from "../random";
import type { World } from "../scene";
import { type Palette, palettes } from "../worlds/palettes";
import { type Game, games } from "./games";
import { lettering } from "./lettering";
import { draw, type Pixels } from "./pixels";

/** Boxes are seen small. */
const cellOf = (c: Canvas) => (c.wide ? 6 : 12);

const BANDS = 6;

/** Consoles had few colours: between two of them stands a line that has both. */
const sky = (columns: number, rows: number): Pixels =>
  Array.from({ length: rows }, (_, row) => {
    // With 60 rows, row 9 has band 0 and next 1 and becomes "0101…", while row 10 is plain
    // "1111…". The limit keeps the last row at band 5, since a sign 6 would have no colour.
    const band = Math.min(Math.floor((row * BANDS) / rows), BANDS - 1);
    const next = Math.min(Math.floor(((row + 1) * BANDS) / rows), BANDS - 1);
    return `${band}${next}`.repeat(columns / 2);
  });

const ground = (seed: string, columns: number, rows: number, highest: number): Pixels => {
  const random = randomOf(seed);
  let height = Math.round(highest / 2);
  const heights = Array.from({ length: columns }, () => {
    // The hills are a walk from column to column: in four columns out of ten, on average, the
    // height moves by one square. The limits keep at least 2 squares of soil and no more than
    // `highest`.
    if (random.next() < 0.4) height = Math.max(2, Math.min(highest, height + random.pick([-1, 1])));
    return height;
  });
  // Rows count from the top, so with 50 rows a height of 10 fills rows 40 to 49.
  return Array.from({ length: rows }, (_, row) => heights.map((up) => (rows - row <= up ? "#" : ".")).join(""));
};

const stars = (seed: string, columns: number, rows: number): Pixels => {
  const random = randomOf(seed);
  return Array.from({ length: rows }, () =>
    Array.from({ length: columns }, () => (random.next() < 0.01 ? "o" : ".")).join(""),
  );
};

const scenery = (c: Canvas, { high, middle, horizon, light, far, near }: Palette, seed: string) => {
  const cell = cellOf(c);
  const [columns, rows] = [c.w / cell, c.h / cell];
  const bands = Array.from({ length: BANDS }, (_, band) => {
    // Depth runs from 0 to 2, and the middle colour lies at 1: band 2 is 0.8 of the way from high
    // to middle, band 3 is 0.2 of the way from middle to horizon.
    const depth = (2 * band) / (BANDS - 1);
    return [band, depth < 1 ? mix(high, middle, depth) : mix(middle, horizon, depth - 1)];
  });
  const whole = { x: 0, y: 0, size: cell };
  return [
    draw(sky(columns, rows), { ...whole, colors: Object.fromEntries(bands) }),
    // A box has its title there.
    c.wide ? draw(stars(seed, columns, Math.round(rows / 2)), { ...whole, colors: { o: mix(light, high, 0.4) } }) : "",
    draw(ground(`${seed}far`, columns, rows, rows * 0.3), { ...whole, colors: { "#": far } }),
    draw(ground(`${seed}near`, columns, rows, rows * 0.15), { ...whole, colors: { "#": near } }),
  ].join("");
};

/**
 * `x` and `y` are shares of the canvas and mark the middle of the figure's feet. The first line
 * stands for the width of the whole drawing.
 */
const hero = (c: Canvas, { figure, color }: Game, { light, near }: Palette, size: number, x: number, y: number) =>
  draw(figure, {
    x: Math.round(c.w * x - (figure[0]!.length * size) / 2),
    y: Math.round(c.h * y - figure.length * size),
    size,
    colors: { "#": color, "+": mix(color, near, 0.4), o: light, x: near },
  });

/** Tiles put a badge above it. */
const TITLE_TOP = 0.13;

const title = (c: Canvas, words: readonly string[], color: string, shade: string) => {
  const lines = words.map(lettering);
  // The longest word sets one size for the whole title. The 36 keeps short words from growing
  // huge: on a canvas 400 wide, RALLY with its 29 squares gets size 10, while ORCHESTRA with 53
  // gets 6.
  const size = Math.floor((c.w * 0.9) / Math.max(36, ...lines.map(([line = ""]) => line.length)));
  return lines
    .map((line, index) => {
      const x = Math.round((c.w - line[0]!.length * size) / 2);
      const y = c.h * TITLE_TOP + index * 7 * size;
      const write = (by: number, fill: string) => draw(line, { x: x + by, y: y + by, size, colors: { "#": fill } });
      // The shade goes first, half a square down and to the right, so that the letters cover it.
      return write(size / 2, shade) + write(0, color);
    })
    .join("");
};

const box = (game: Game, word: string) => (c: Canvas) => {
  const palette = palettes[game.palette]!;
  const words = title(c, game.title.split(" "), palette.light, palette.near);
  return scenery(c, palette, word) + hero(c, game, palette, 21, 0.5, 0.92) + words;
};

const screen = (game: Game, name: string) => (c: Canvas) => {
  const palette = palettes[game.palette]!;
  return scenery(c, palette, name) + hero(c, game, palette, 9, randomOf(name).between(0.5, 0.8), 0.84);
};

/**
 * The empty entry gives the first screen a name without a number, such as `screen-nighttrain`, and
 * the same seed as the box.
 */
const SCREENS = ["", "-1", "-2", "-3"];

/** Each game's box, and pictures of it being played. */
export const gameArt: World = Object.fromEntries(
  Object.entries(games).flatMap(([word, game]) => [
    [`game-${word}`, box(game, word)],
    ...SCREENS.map((number) => [`screen-${word}${number}`, screen(game, word + number)] as const),
  ]),
);
