/*
 * Listens on the window while the component is mounted. A resize calls `moved` at once, a scroll
 * only when the scroller is far from where its first event found it.
 */
import { useEffect, useEffectEvent } from "react";
import { createScrollWatch } from "./scrolledAway";

const placeOf = (scrolled: Element) => ({ left: scrolled.scrollLeft, top: scrolled.scrollTop });

/** Calls `moved` when the page under a popover resizes or scrolls away from it. */
export const useWindowMoves = (moved: () => void) => {
  // Lets the listeners be added once and still call the latest `moved`.
  const onMoved = useEffectEvent(moved);
  useEffect(() => {
    const isFar = createScrollWatch();
    const scroll = ({ target }: Event) => {
      // A scroll of the page itself has the document as its target, which is no `Element` and has
      // no `scrollTop`.
      const scrolled = target instanceof Element ? target : document.scrollingElement;
      if (scrolled && !scrolled.closest("[data-popover]") && isFar(scrolled, placeOf(scrolled))) onMoved();
    };
    const resize = () => onMoved();
    window.addEventListener("resize", resize);
    // Scroll events of inner elements don't bubble, so the window hears them only while capturing.
    // Removing the listener has to name `capture` again.
    window.addEventListener("scroll", scroll, { capture: true, passive: true });
    return () => {
      window.removeEventListener("resize", resize);
      window.removeEventListener("scroll", scroll, { capture: true });
    };
  }, []);
};
