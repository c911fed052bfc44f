/** How many cards fill a row. */
export const firstCards = (rowWidth: number, itemWidth: number, gap: number) =>
  Math.ceil(rowWidth / Math.max(1, itemWidth + gap));
