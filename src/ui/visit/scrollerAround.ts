const scrolls = (element: Element) => /^(auto|scroll)$/.test(getComputedStyle(element).overflowY);

/** What scrolls the part of a page up and down. */
export const scrollerAround = (part: unknown) => {
  let around = (part as Element | null)?.parentElement;
  while (around && !scrolls(around)) around = around.parentElement;
  return around;
};
