/**
 * Calls `draw` in order from index 0, which keeps seeded drawings repeatable; a count of 0 gives
 * an empty string.
 */
export const repeat = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join("");
