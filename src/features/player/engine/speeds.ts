export const SPEEDS = [0.5, 0.75, 1, 1.25, 1.5, 1.75, 2] as const;

/** Speeds that went through a media element may come back a hair off. */
const ROUNDING = 0.001;

export const speedLabel = (speed: number) => (speed === 1 ? "Normal" : `${speed}×`);

export const isSpeed = (speed: number, known: number) => Math.abs(known - speed) < ROUNDING;

/** The next speed up or down. One between two speeds counts as the faster of them. */
export const stepSpeed = (speed: number, step: 1 | -1): number => {
  const found = SPEEDS.findIndex((known) => known >= speed - ROUNDING);
  const at = found < 0 ? SPEEDS.length - 1 : found;
  return SPEEDS[at + step] ?? SPEEDS[at] ?? speed;
};
