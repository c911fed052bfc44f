const PATIENCE_MS = 2500;

/** Brings a page that is still loading to where it stood, unless the user moves it first. Answers what ends that. */
export const scrollAsItGrows = (scroller: Element, y: number) => {
  const content = scroller.firstElementChild;
  if (!content || scroller.scrollTop >= y - 1) return () => {};
  const growth = new ResizeObserver(() => {
    scroller.scrollTop = y;
    if (scroller.scrollTop >= y - 1) stop();
  });
  const moves = ["wheel", "pointerdown", "keydown"] as const;
  const stop = () => {
    clearTimeout(timer);
    growth.disconnect();
    for (const move of moves) removeEventListener(move, stop, true);
  };
  const timer = setTimeout(stop, PATIENCE_MS);
  for (const move of moves) addEventListener(move, stop, true);
  growth.observe(content);
  return stop;
};
