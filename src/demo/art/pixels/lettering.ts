/*
 * Spells words in squares, using an alphabet kept as two blocks of 13 letters. A word becomes five
 * rows of signs, which can be drawn like any other figure.
 */
import type { Pixels } from "./pixels";

/**
 * Both the width and the height of a letter, and the step by which the alphabet is cut; changing
 * it means drawing the alphabet anew.
 */
const SIZE = 5;

/** Side by side, with a gap after each. */
const ALPHABET = [
  [
    ".###. ####. .#### ####. ##### ##### .#### #...# ##### ....# #...# #.... #...#",
    "#...# #...# #.... #...# #.... #.... #.... #...# ..#.. ....# #..#. #.... ##.##",
    "##### ####. #.... #...# ####. ####. #..## ##### ..#.. ....# ###.. #.... #.#.#",
    "#...# #...# #.... #...# #.... #.... #...# #...# ..#.. #...# #..#. #.... #...#",
    "#...# ####. .#### ####. ##### #.... .#### #...# ##### .###. #...# ##### #...#",
  ],
  [
    "#...# .###. ####. .###. ####. .#### ##### #...# #...# #...# #...# #...# #####",
    "##..# #...# #...# #...# #...# #.... ..#.. #...# #...# #...# .#.#. .#.#. ...#.",
    "#.#.# #...# ####. #.#.# ####. .###. ..#.. #...# #...# #.#.# ..#.. ..#.. ..#..",
    "#..## #...# #.... #..#. #..#. ....# ..#.. #...# .#.#. ##.## .#.#. ..#.. .#...",
    "#...# .###. #.... .##.# #...# ####. ..#.. .###. ..#.. #...# #...# ..#.. #####",
  ],
] as const;

/**
 * `code` counts from A as 0 and must stay within 0 to 25: a space would give -33, for which there
 * is no block, and the call would throw.
 */
const letter = (code: number): Pixels => {
  const half = ALPHABET[Math.floor(code / 13)]!;
  // One more than the width skips the space between letters: K, code 10, starts at 60, and N, code
  // 13, at 0 in the second block.
  const start = (code % 13) * (SIZE + 1);
  return half.map((line) => line.slice(start, start + SIZE));
};

/** A word in capitals, as the first consoles wrote it. */
export const lettering = (word: string): Pixels => {
  const letters = [...word.toUpperCase()].map((sign) => letter(sign.charCodeAt(0) - 65));
  // The dot leaves an empty column between letters but none after the last, so five letters are 29
  // signs wide.
  return Array.from({ length: SIZE }, (_, row) => letters.map((lines) => lines[row]).join("."));
};
