import { type RefObject, useEffectEvent, useLayoutEffect } from "react";
import { useVisit } from "../visit/visitContext";

/** Lets a strip of cards stand where the user left it. `drawTo` draws its cards up to there. */
export const useKeptStripScroll = (strip: RefObject<HTMLElement | null>, name: string, drawTo: (x: number) => void) => {
  const kept = useVisit()?.kept;
  const draw = useEffectEvent(drawTo);
  useLayoutEffect(() => {
    const element = strip.current;
    if (!kept || !element) return;
    const place = `${name}/scrolled`;
    const x = Number(kept.get(place) ?? 0);
    if (x > 0) {
      draw(x);
      element.scrollLeft = x;
    }
    return () => void kept.set(place, element.scrollLeft);
  }, [kept, strip, name]);
};
