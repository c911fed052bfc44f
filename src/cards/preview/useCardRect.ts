/*
 * Keeps a card's rectangle current while the window resizes or anything in it scrolls, and reports
 * when the card can't be measured or is outside. The last good rectangle stays in state then.
 */
import { useEffect, useEffectEvent, useState } from "react";
import type { AnchorRect } from "../../ui/overlays/anchor";
import { isOutside } from "./placePreview";

export const windowSize = () => ({ width: window.innerWidth, height: window.innerHeight });

/** Where the card stands, also while something scrolls. Calls `onGone` when it has left the window. */
export const useCardRect = (first: AnchorRect, getRect: () => AnchorRect | null, onGone: () => void) => {
  const [rect, setRect] = useState(first);
  const follow = useEffectEvent(() => {
    const now = getRect();
    if (!now || isOutside(now, windowSize())) onGone();
    else setRect(now);
  });

  useEffect(() => {
    let frame = 0;
    const later = () => {
      // A newer event replaces the frame already asked for, so a burst of events leads to one
      // measurement.
      cancelAnimationFrame(frame);
      frame = requestAnimationFrame(() => follow());
    };
    // Scroll events of inner elements don't bubble; capturing hears them too.
    window.addEventListener("scroll", later, { capture: true, passive: true });
    window.addEventListener("resize", later);
    return () => {
      cancelAnimationFrame(frame);
      window.removeEventListener("scroll", later, { capture: true });
      window.removeEventListener("resize", later);
    };
  }, []);
  return rect;
};
