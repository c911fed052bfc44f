/**
 * Replaces HTML character references in a single pass, so a result isn't read again: "&amp;lt;"
 * ends as "&lt;".
 */
const NAMED: Readonly<Record<string, string>> = {
  amp: "&",
  lt: "<",
  gt: ">",
  quot: '"',
  apos: "'",
  nbsp: "\u00a0",
  lrm: "\u200e",
  rlm: "\u200f",
  hellip: "…",
  ndash: "–",
  mdash: "—",
  lsquo: "‘",
  rsquo: "’",
  ldquo: "“",
  rdquo: "”",
};

const REFERENCE = /&(?:#(\d{1,7})|#x([\da-f]{1,6})|([a-z]+));/gi;

/**
 * String.fromCodePoint throws above 0x10FFFF, so numbers beyond it give no character, and neither
 * does zero.
 */
const characterOf = (code: number) => (code > 0 && code <= 0x10ffff ? String.fromCodePoint(code) : "");

/** Turns "&amp;", "&#39;" and the like into the characters that they stand for. */
export const withCharacters = (text: string) =>
  text.replace(REFERENCE, (reference, decimal?: string, hex?: string, name?: string) => {
    if (name) return NAMED[name.toLowerCase()] ?? reference;
    // "&#39;" arrives here as decimal "39" and "&#x27;" as hex "27"; both give code 39, the
    // apostrophe.
    return characterOf(decimal ? Number(decimal) : Number.parseInt(hex ?? "", 16));
  });
