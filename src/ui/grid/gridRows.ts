/** Rows from `first` up to `end`, which isn't one of them. */
type RowSpan = { first: number; end: number };

/** How a grid stands in the window. */
type GridView = {
  /** The grid's upper edge, from the window's. */
  top: number;
  /** The window's height. */
  height: number;
  /** From one row to the next. */
  pitch: number;
  /** How much further down the last row stands, or up below 0, where not all are of one height. */
  extra?: number;
};

/** The rows in view, and those up to `reach` beyond it. Where not all are of one height, it may be some more. */
export const rowsInView = ({ top, height, pitch, extra = 0 }: GridView, reach = 0): RowSpan => {
  const first = Math.max(0, Math.floor((-top - Math.max(0, extra) - reach) / pitch));
  return { first, end: Math.max(first, Math.ceil((height - top - Math.min(0, extra) + reach) / pitch)) };
};

const covers = (drawn: RowSpan, wanted: RowSpan) => drawn.first <= wanted.first && drawn.end >= wanted.end;

/** In window heights, how far beyond the view rows are drawn while the page scrolls, and while it rests. */
const REACH = { scrolling: 1, resting: 4 };

/**
 * What to draw now that the grid has moved; nothing as long as `drawn` will do. What is in view comes first, and the
 * rows around it when there is time.
 */
export const nextRows = (
  drawn: RowSpan,
  view: GridView,
  pace: keyof typeof REACH = "scrolling",
): { rows: RowSpan; urgent: boolean } | undefined => {
  const inView = rowsInView(view);
  if (!covers(drawn, inView)) return { rows: inView, urgent: true };
  const reach = REACH[pace] * view.height;
  if (covers(drawn, rowsInView(view, reach / 2))) return undefined;
  return { rows: rowsInView(view, reach), urgent: false };
};

export type GridPlace = Pick<GridView, "top" | "pitch"> & { columns: number };

/** How far the page has to scroll for the first cards in view to stay there, once the grid has another form. */
export const shiftFor = (before: GridPlace, now: GridPlace) => {
  const sameForm = before.columns === now.columns && before.pitch === now.pitch;
  if (sameForm || before.top >= 0) return 0;
  const row = Math.floor(-before.top / before.pitch);
  const sameRow = Math.floor((row * before.columns) / now.columns);
  return now.top + sameRow * now.pitch - (before.top + row * before.pitch);
};

/** The rows of a span, in order, and those around the ones that stay, such as the one with the focus. */
export const rowsToDraw = ({ first, end }: RowSpan, count: number, ...staying: readonly number[]): number[] => {
  const rows = new Set<number>();
  const add = (from: number, to: number) => {
    for (let row = Math.max(0, from); row < Math.min(to, count); row++) rows.add(row);
  };
  add(first, end);
  for (const row of staying) if (row >= 0) add(row - 1, row + 2);
  return [...rows].sort((one, other) => one - other);
};
