/** In a text, a drawing or a map. */
export const LINK = "a[href], area[href]";

/** Fingers are wider than the number of a note. */
const AROUND = [
  [0, 0],
  [0, -12],
  [0, 12],
  [-12, 0],
  [12, 0],
] as const;

/** The link at a point of the window, in the framed pages that are shown. */
export const linkAt = (pages: readonly Document[], { x, y }: { x: number; y: number }): Element | undefined => {
  for (const page of pages) {
    const frame = page.defaultView?.frameElement as HTMLElement | null;
    if (!frame?.offsetWidth) continue;
    const { left, top, width } = frame.getBoundingClientRect();
    const scale = width / frame.offsetWidth;
    for (const [right, down] of AROUND) {
      const found = page.elementFromPoint((x + right - left) / scale, (y + down - top) / scale);
      const link = found?.closest(LINK);
      if (link) return link;
    }
  }
  return undefined;
};
