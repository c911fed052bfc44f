import { channels, rgba } from "./color";

/** [alpha, position in percent] */
export type Stop = readonly [alpha: number, position: number];
export type Scrim = { angle: number; color: string; stops: readonly Stop[] };

const PAGE = "#0b0d12";

/** What darkens page art behind text. */
export const SCRIMS = {
  left: {
    angle: 90,
    color: PAGE,
    stops: [
      [0.86, 0],
      [0.5, 32],
      [0.06, 62],
      [0, 80],
    ],
  },
  /** For texts that stand beside something, and reach far to the right. */
  across: {
    angle: 90,
    color: PAGE,
    stops: [
      [0.86, 0],
      [0.7, 70],
      [0.35, 100],
    ],
  },
  /** For phones: behind the keys at the top, and where the title and its facts begin. */
  top: {
    angle: 180,
    color: PAGE,
    stops: [
      [0.7, 0],
      [0, 22],
      [0, 32],
      [0.12, 42],
      [0.5, 57],
      [0.6, 100],
    ],
  },
} satisfies Record<string, Scrim>;

/** Behind the keys at the top of wider pages, of which some have bright pictures. */
export const KEYS_SCRIM: Scrim = {
  angle: 180,
  color: PAGE,
  stops: [
    [0.6, 0],
    [0.5, 14],
    [0, 32],
  ],
};

/** Fades page art out towards its bottom. */
export const DEFAULT_FADE: readonly Stop[] = [
  [1, 0],
  [1, 42],
  [0.55, 68],
  [0, 100],
];

export const TOPBAR_SCRIM: Scrim = {
  angle: 180,
  color: PAGE,
  stops: [
    [0.94, 0],
    [0.78, 55],
    [0, 100],
  ],
};

export const TOPBAR_FADE: readonly Stop[] = [
  [1, 60],
  [0, 100],
];

export const cssGradient = ({ angle, color, stops }: Scrim) => {
  const of = channels(color);
  return `linear-gradient(${angle}deg, ${stops.map(([alpha, at]) => `${rgba(of, alpha)} ${at}%`).join(", ")})`;
};

const maskColor = (alpha: number) => {
  if (alpha === 1) return "#000";
  return alpha === 0 ? "transparent" : rgba([0, 0, 0], alpha);
};

/** A mask from top to bottom. */
export const cssMask = (stops: readonly Stop[]) =>
  `linear-gradient(180deg, ${stops.map(([alpha, at]) => `${maskColor(alpha)} ${at}%`).join(", ")})`;

const alphaAt = (stops: readonly Stop[], position: number) => {
  const next = stops.findIndex(([, at]) => at >= position);
  if (next === -1) return stops.at(-1)?.[0] ?? 0;
  const [alpha, at] = stops[next]!;
  const before = stops[next - 1];
  if (!before) return alpha;
  return before[0] + ((alpha - before[0]) * (position - before[1])) / (at - before[1]);
};

const TENTHS = Array.from({ length: 11 }, (_, tenth) => tenth * 10);

/** A scrim with a fade worked into it, for platforms that can't mask. */
export const faded = (scrim: Scrim, fade: readonly Stop[]): Scrim => {
  const positions = new Set([...scrim.stops.map(([, at]) => at), ...fade.map(([, at]) => at), ...TENTHS]);
  const stops = [...positions]
    .sort((a, b) => a - b)
    .map((at): Stop => [Math.round(alphaAt(scrim.stops, at) * alphaAt(fade, at) * 1000) / 1000, at]);
  return { ...scrim, stops };
};
