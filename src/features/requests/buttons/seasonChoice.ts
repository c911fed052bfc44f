import { unique } from "../../../lib/lists";

/** In the order in which they are watched, with the specials at the end. */
export const orderSeasons = (seasons: readonly number[]) =>
  unique(seasons.filter((number) => Number.isInteger(number) && number >= 0)).sort(
    (a, b) => Number(a === 0) - Number(b === 0) || a - b,
  );

/** Whoever asks for a show begins with its first season, or with the first that is missing. */
export const defaultPick = (seasons: readonly number[]): number[] => {
  const first = seasons.includes(1) ? 1 : (seasons.find((number) => number > 0) ?? seasons[0]);
  return first === undefined ? [] : [first];
};
