import { type RefObject, startTransition, useCallback, useEffect, useLayoutEffect, useState } from "react";
import { idle } from "../../platform/idle";

/** Rows that begin within this many window heights are drawn with the page. */
const NEAR_VIEWS = 1.5;
/** What a row draws by itself; of a longer one, the rest is drawn where the user comes near. */
const SOON = 60;
const MOST = 2 * SOON;

/**
 * Which cards of a row to draw, from `first` up to `end`. A row in view starts with what fills it and any other with one
 * card, which gives it its height. More follow while the page rests, so that Tab, find and screen readers reach them.
 */
export const useDrawnCards = (row: RefObject<HTMLElement | null>, cards: number, fill: number, inView = false) => {
  const [end, setEnd] = useState(inView ? fill : 1);

  /** To be told which card is the first in view. */
  const drawAround = useCallback(
    (card: number) =>
      setEnd((now) => {
        const ahead = card + 2 * fill;
        const isBehind = now > MOST && card - fill < now - MOST;
        return isBehind ? Math.max(ahead, card + SOON) : Math.max(now, ahead);
      }),
    [fill],
  );

  useLayoutEffect(() => {
    const isNear = (element: HTMLElement) => {
      const { top, bottom } = element.getBoundingClientRect();
      return top < NEAR_VIEWS * window.innerHeight && bottom >= 0;
    };
    if (!inView && row.current && isNear(row.current)) setEnd((now) => Math.max(now, fill));
  }, [row, fill, inView]);

  useEffect(() => {
    if (end < Math.min(cards, SOON)) return idle(() => startTransition(() => setEnd((now) => now + fill)));
  }, [end, cards, fill]);

  return { first: Math.max(0, end - MOST), end, drawAround };
};
