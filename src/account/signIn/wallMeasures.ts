const POSTER_GAP = 16;

/** A wall that reaches beyond every edge of the screen, since it hangs askew. */
export const wallMeasures = (screen: { width: number; phone: boolean }) => {
  const columns = screen.phone ? 4 : 9;
  const width = Math.max(screen.phone ? 120 : 200, Math.ceil(screen.width / columns) - POSTER_GAP);
  return { columns: columns + 1, rows: 5, gap: POSTER_GAP, poster: { width, height: 1.5 * width } };
};
