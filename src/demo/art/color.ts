/**
 * Mixes two hex colours channel by channel; short ones are doubled first, so "#f80" counts as
 * "#ff8800".
 */
const channels = (hex: string) => {
  const digits = hex.length === 4 ? [...hex.slice(1)].map((digit) => digit + digit).join("") : hex.slice(1);
  return [0, 2, 4].map((start) => Number.parseInt(digits.slice(start, start + 2), 16));
};

/** `share` of the second colour: 0 gives the first, 1 the second. */
export const mix = (first: string, second: string, share: number) => {
  const other = channels(second);
  // Half of "#000" and "#fff" is 127.5, rounded to 128, which gives "#808080".
  const mixed = channels(first).map((value, index) => Math.round(value + (other[index]! - value) * share));
  return `#${mixed.map((value) => value.toString(16).padStart(2, "0")).join("")}`;
};
