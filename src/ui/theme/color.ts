export type Channels = readonly [red: number, green: number, blue: number];

const HEX = /^#[0-9a-f]{6}$/i;

export const isHex = (text: unknown): text is string => typeof text === "string" && HEX.test(text);

export const channels = (hex: string): Channels => [
  Number.parseInt(hex.slice(1, 3), 16),
  Number.parseInt(hex.slice(3, 5), 16),
  Number.parseInt(hex.slice(5, 7), 16),
];

/** Moves a colour part of the way towards white (255) or black (0). */
export const mix = (hex: string, target: 0 | 255, share: number) =>
  `#${channels(hex)
    .map((channel) =>
      Math.round(channel + (target - channel) * share)
        .toString(16)
        .padStart(2, "0"),
    )
    .join("")}`;

const linear = (channel: number) => {
  const share = channel / 255;
  return share <= 0.03928 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
};

/** The relative luminance of WCAG 2.0, from 0 (black) to 1 (white). */
export const luminance = (hex: string) => {
  const [red, green, blue] = channels(hex);
  return 0.2126 * linear(red) + 0.7152 * linear(green) + 0.0722 * linear(blue);
};

const MIXING_STEPS = 12;

/** Moves a colour towards white (255) or black (0) until its luminance suits. */
export const mixUntil = (hex: string, target: 0 | 255, suits: (luminance: number) => boolean) => {
  let color = hex.toLowerCase();
  for (let step = 0; step < MIXING_STEPS && !suits(luminance(color)); step++) color = mix(color, target, 0.12);
  return color;
};

export const rgba = (of: Channels, alpha: number | string) => `rgba(${of.join(",")},${alpha})`;

/** Any text but "#rrggbb" comes back as it is: theme variables and rgba() colours have their own alpha. */
export const hexToRgba = (color: string, alpha: number) =>
  color.startsWith("#") && color.length === 7 ? rgba(channels(color), alpha) : color;
