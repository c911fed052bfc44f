const scrolls = (element: Element) => /^(auto|scroll)$/.test(getComputedStyle(element).overflowY);

/** Scrolls the page that a part of it stands on. */
export const scrollAround = (part: unknown, by: number) => {
  let around = (part as Element).parentElement;
  while (around && !scrolls(around)) around = around.parentElement;
  if (around) around.scrollTop += by;
};
