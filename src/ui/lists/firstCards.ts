/** How many cards fill a row, and a few more to scroll to. */
export const firstCards = (rowWidth: number, itemWidth: number, gap: number) =>
  Math.ceil(rowWidth / Math.max(1, itemWidth + gap)) + 2;
