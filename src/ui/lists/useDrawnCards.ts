import { type RefObject, startTransition, useCallback, useEffect, useLayoutEffect, useState } from "react";
import { idle } from "../../platform/idle";

/** Rows that begin within this many window heights are drawn with the page. */
const NEAR_VIEWS = 1.5;

/**
 * How many cards of a row to draw. A row in view starts with what fills it and any other with one card, which gives it
 * its height. The rest follows while the page rests, so that Tab, find and screen readers reach every card.
 */
export const useDrawnCards = (row: RefObject<HTMLElement | null>, cards: number, fill: number) => {
  const [drawn, setDrawn] = useState(1);
  const drawUpTo = useCallback((count: number) => setDrawn((now) => Math.max(now, count)), []);

  useLayoutEffect(() => {
    if (!row.current) return;
    const { top, bottom } = row.current.getBoundingClientRect();
    if (top < NEAR_VIEWS * window.innerHeight && bottom >= 0) drawUpTo(fill);
  }, [row, fill, drawUpTo]);

  useEffect(() => {
    if (drawn < cards) return idle(() => startTransition(() => setDrawn((now) => now + fill)));
  }, [drawn, cards, fill]);

  return { drawn, drawUpTo };
};
