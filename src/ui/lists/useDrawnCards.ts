import { type RefObject, startTransition, useCallback, useEffect, useLayoutEffect, useState } from "react";
import { idle } from "../../platform/idle";

/** Rows that begin within this many window heights are drawn with the page. */
const NEAR_VIEWS = 1.5;

/**
 * How many cards of a row to draw. A row in view starts with what fills it and any other with one card, which gives it
 * its height. The rest follows while the page rests, so that Tab, find and screen readers reach every card.
 */
export const useDrawnCards = (row: RefObject<HTMLElement | null>, cards: number, fill: number, inView = false) => {
  const [drawn, setDrawn] = useState(inView ? fill : 1);
  const drawUpTo = useCallback((count: number) => setDrawn((now) => Math.max(now, count)), []);

  useLayoutEffect(() => {
    const isNear = (element: HTMLElement) => {
      const { top, bottom } = element.getBoundingClientRect();
      return top < NEAR_VIEWS * window.innerHeight && bottom >= 0;
    };
    if (inView || (row.current && isNear(row.current))) drawUpTo(fill);
  }, [row, fill, inView, drawUpTo]);

  useEffect(() => {
    if (drawn < cards) return idle(() => startTransition(() => setDrawn((now) => now + fill)));
  }, [drawn, cards, fill]);

  return { drawn, drawUpTo };
};
