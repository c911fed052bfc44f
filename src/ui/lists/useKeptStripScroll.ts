import { type RefObject, useEffectEvent, useLayoutEffect } from "react";
import { useVisit } from "../visit/visitContext";

/**
 * Lets a strip of cards stand where the user left it. `drawTo` draws its cards up to there. Answers what to tell as the
 * strip scrolls: asked as the page goes, each strip would have to be laid out once more.
 */
export const useKeptStripScroll = (strip: RefObject<HTMLElement | null>, name: string, drawTo: (x: number) => void) => {
  const kept = useVisit()?.kept;
  const place = `${name}/scrolled`;
  const draw = useEffectEvent(drawTo);
  useLayoutEffect(() => {
    const element = strip.current;
    if (!kept || !element) return;
    const x = Number(kept.get(place) ?? 0);
    if (x > 0) {
      draw(x);
      element.scrollLeft = x;
    }
  }, [kept, strip, place]);
  return (x: number) => void kept?.set(place, x);
};
