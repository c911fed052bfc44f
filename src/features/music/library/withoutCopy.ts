/** How many copies of a song stand before this place; without a place, all but the last. */
export const copiesBefore = (ids: readonly string[], id: string, place?: number): number =>
  place === undefined
    ? Math.max(ids.filter((one) => one === id).length - 1, 0)
    : ids.slice(0, place).filter((one) => one === id).length;

/** The list without one copy of a song, the `copy`-th or else the last; nothing when the song isn't there. */
export const withoutCopy = (ids: readonly string[], id: string, copy: number): string[] | undefined => {
  const places = ids.flatMap((one, place) => (one === id ? [place] : []));
  const place = places[copy] ?? places.at(-1);
  return place === undefined ? undefined : ids.filter((_, index) => index !== place);
};
