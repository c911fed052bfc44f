/** From and to, in seconds. */
export type TimeRange = readonly [from: number, to: number];

/** Between ranges this close to each other nothing is missing. */
const TOLERANCE_SEC = 0.5;

/** The ranges with one more, in order, those that touch joined into one. */
export const joinRange = (ranges: readonly TimeRange[], [from, to]: TimeRange): readonly TimeRange[] => {
  if (!(to > from)) return ranges;
  const isApart = ([start, end]: TimeRange) => end < from - TOLERANCE_SEC || start > to + TOLERANCE_SEC;
  const touching = [[from, to] as const, ...ranges.filter((range) => !isApart(range))];
  const joined = [Math.min(...touching.map(([start]) => start)), Math.max(...touching.map(([, end]) => end))] as const;
  return [...ranges.filter(isApart), joined].sort(([a], [b]) => a - b);
};

export const rangeAt = (ranges: readonly TimeRange[], sec: number) =>
  ranges.find(([from, to]) => from <= sec && sec <= to);
