import { scrollerAround } from "../visit/scrollerAround";

/** Scrolls the page that a part of it stands on. */
export const scrollAround = (part: unknown, by: number) => {
  const scroller = scrollerAround(part);
  if (scroller) scroller.scrollTop += by;
};
