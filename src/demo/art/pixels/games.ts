/*
 * Holds the invented games as plain data: a title, a palette, a main colour and a small figure
 * drawn in signs. The game art walks through the record and makes a box and several screens from
 * each entry, so a new entry is enough to get its pictures. The key does double duty, as part of
 * the file names and as the seed for hills, stars and the figure's place on a screen; changing it
 * changes the look of the landscape as well as the names.
 */
import type { Pixels } from "./pixels";

/**
 * An entry is read in two ways: the box uses every field, while a screen leaves the title out.
 * `palette` is an index into the list of palettes and is used without a check, so it has to point
 * at one that exists. Two games may share a palette, as those with 5 do.
 */
export type Game = {
  /**
   * Split at its spaces, with one word to a line, so "THE COPPER POST" takes three lines. Only the
   * letters A to Z have a drawing; a digit, a hyphen or a second space in a row would ask the
   * alphabet for something it lacks. The longest word decides how large the whole title can be.
   */
  title: string;
  /** Which of the palettes it takes place in. */
  palette: number;
  /**
   * Used as it is for `#` and mixed with the palette's near colour, 0.4 of the way, for `+`. The
   * light and dark of the figure come from the palette instead, so the same drawing changes with
   * `palette` even if this stays.
   */
  color: string;
  /** `#` is its colour and `+` that in the shade, `o` the light and `x` the dark. */
  figure: Pixels;
};

/**
 * Turns an indented drawing into rows. The first trim drops the line breaks after the opening and
 * before the closing quote, which would otherwise count as empty rows; the second drops the
 * indentation. Empty squares must therefore be dots, since spaces at the edge of a row would
 * vanish and shift it. Rows should be equally long, as the figure is centred by the length of its
 * first one.
 */
const figure = (drawing: string): Pixels =>
  drawing
    .trim()
    .split("\n")
    .map((line) => line.trim());

/** What each game is about, by the word that its pictures are named by. */
export const games: Readonly<Record<string, Game>> = {
  starkeeper: {
    title: "STAR KEEPER",
    palette: 5,
    color: "#ffcf3f",
    figure: figure(`
      .......o.......
      ......ooo......
      ......o#o......
      .....o###o.....
      oooooo###oooooo
      .o###########o.
      ..o#########o..
      ...o#######o...
      ...o###+###o...
      ..o###+.+###o..
      ..o##+...+##o..
      .oo+.......+oo.
      .o...........o.
    `),
  },
  emberkeeper: {
    title: "EMBER KEEPER",
    palette: 4,
    color: "#ff7a2f",
    figure: figure(`
      .......#.......
      ......##.......
      ......###..#...
      ...#.####.##...
      ..##.#####.##..
      ..############.
      .####oo#######.
      .###oooo######.
      .###ooooo#####.
      .##oooooo####..
      ..#ooo+oo###...
      ...oo+++o##....
      ....o+++o......
    `),
  },
  tidekeeper: {
    title: "TIDE KEEPER",
    palette: 6,
    color: "#f2a541",
    figure: figure(`
      .......o........
      ......oo#.......
      .....ooo##......
      ....oooo###.....
      ...ooooo####....
      ..oooooo#####...
      .ooooooo######..
      .......x........
      xxxxxxxxxxxxxxx.
      .x+o+o+o+o+o+x..
      ..xxxxxxxxxxx...
      oo..ooo..ooo..oo
      ..ooo..ooo..ooo.
    `),
  },
  harbourline: {
    title: "HARBOUR LINE",
    palette: 1,
    color: "#d8543a",
    figure: figure(`
      ....xx...xx.....
      ....##...##.....
      ....##...##.....
      ..oooooooooooo..
      ..oxoxoxoxoxoo..
      ..oooooooooooo..
      .oooooooooooooo.
      .oxoxoxoxoxoxoo.
      ################
      .##############.
      .+############+.
      ..++++++++++++..
      oo..ooo..ooo..oo
    `),
  },
  moonorchard: {
    title: "MOON ORCHARD",
    palette: 10,
    color: "#7fb069",
    figure: figure(`
      .....######.....
      ...####o#####...
      ..#o########o#..
      .######o#######.
      .##o######o####.
      .####o######o##.
      ..########o###..
      ...##o##x####...
      .....#xxx##.....
      .......xx.......
      .......xx.......
      ......xxxx......
      ....xxxxxxxx....
    `),
  },
  copperpost: {
    title: "THE COPPER POST",
    palette: 7,
    color: "#c8643c",
    figure: figure(`
      oooooooooooooooo
      o#oooooooooooo#o
      oo#oooooooooo#oo
      ooo#oooooooo#ooo
      oooo#oooooo#oooo
      ooo#o#oooo#o#ooo
      oo#ooo####ooo#oo
      o#oooooooooooo#o
      oooooooooooooooo
      ++++++++++++++++
    `),
  },
  paperdragons: {
    title: "PAPER DRAGONS",
    palette: 9,
    color: "#e8505b",
    figure: figure(`
      ..o.............
      .oo##...........
      ooo###......#...
      ..oo###....##...
      ....o###..###...
      .....o###o###...
      ......o#oo###...
      ......oooo####..
      .....ooooo+###..
      ....+oooo+++##.#
      ...++.oo+..+++##
      ..++...+.....+#.
      ..+....+........
    `),
  },
  saltflats: {
    title: "SALT FLATS RALLY",
    palette: 11,
    color: "#e4572e",
    figure: figure(`
      .....oooooo.....
      ....oxxoxxxo....
      ...oxxxoxxxxo...
      ..############..
      .##############.
      o##############o
      ################
      +###++####++###+
      .+xxx+++++xxx++.
      ..xox.....xox...
      ..xxx.....xxx...
    `),
  },
  hollowhill: {
    title: "UNDER HOLLOW HILL",
    palette: 3,
    color: "#3f7d4e",
    figure: figure(`
      ......####......
      ....########....
      ...##########...
      ..############..
      .######oo######.
      .#####oooo#####.
      ######oxxo######
      ######oxxo######
      #####ooxxoo#####
      ####oooooooo####
      ###oooooooooo###
    `),
  },
  glassorchestra: {
    title: "GLASS ORCHESTRA",
    palette: 2,
    color: "#8fd8e8",
    figure: figure(`
      .....ooooooooooo
      .....o#########o
      .....ooooooooooo
      .....oo.......oo
      .....oo.......oo
      .....oo.......oo
      .....oo.......oo
      ..oo#oo....oo#oo
      .o###oo...o###oo
      .o####o...o####o
      ..o##o.....o##o.
    `),
  },
  nighttrain: {
    title: "NIGHT TRAIN",
    palette: 0,
    color: "#b5483c",
    figure: figure(`
      ...xx...........
      ...xx..#########
      ..xxxx.#oo#oo#o#
      ..####.#oo#oo#o#
      .###############
      o###############
      o#++++++++++++++
      .###############
      .xx.xxx..xxx.xx.
      xoxxxoxxxxoxxxox
      .xx..x.....x.xx.
      ++++++++++++++++
    `),
  },
  vectorfields: {
    title: "VECTOR FIELDS",
    palette: 8,
    color: "#5de08a",
    figure: figure(`
      .......##.......
      .......##.......
      ......#..#......
      ......#..#......
      .....#....#.....
      .....#....#.....
      ....#......#....
      ....#..oo..#....
      ...#..oooo..#...
      ...#.oo..oo.#...
      ..#.oo....oo.#..
      ..#oo......oo#..
      .##..........##.
    `),
  },
  lanterndrift: {
    title: "LANTERN DRIFT",
    palette: 5,
    color: "#ffb13d",
    figure: figure(`
      .......xx.......
      ......x..x......
      .....xxxxxx.....
      ....xxxxxxxx....
      ....x##oo##x....
      ....x#oooo#x....
      ....x#oooo#x....
      ....x#oooo#x....
      ....x##oo##x....
      ....xxxxxxxx....
      .....xxxxxx.....
      ......x..x......
    `),
  },
};
