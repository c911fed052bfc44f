import { type RefObject, useEffect, useEffectEvent } from "react";
import { WHEEL_IDLE_MS } from "../../platform/wheel";
import { scrollByWheel } from "../../ui/scroll/scrollByWheel";
import { scrollTargetUnder } from "./scrollBeneath";

/**
 * Lets the wheel scroll the page although a preview lies under the pointer, and puts the preview away. The wheel stays
 * with what it began to scroll until it rests.
 */
export const useWheelHold = (
  preview: RefObject<HTMLElement | null>,
  hold: (on: boolean) => void,
  close: () => void,
) => {
  const setHeld = useEffectEvent(hold);
  const putAway = useEffectEvent(close);

  // Only while there is a preview: a listener that may cancel the wheel makes every page scroll less smoothly.
  useEffect(() => {
    let held: Element | null = null;
    let rest: ReturnType<typeof setTimeout>;
    const letGo = () => {
      held = null;
      setHeld(false);
    };

    const onWheel = (event: WheelEvent) => {
      if (!held) {
        const card = preview.current;
        held = card?.contains(event.target as Node) ? scrollTargetUnder(card, event) : null;
        setHeld(held !== null);
        putAway();
        if (!held) return;
      }
      if (event.cancelable) {
        event.preventDefault();
        scrollByWheel(held, event);
      }
      clearTimeout(rest);
      rest = setTimeout(letGo, WHEEL_IDLE_MS);
    };

    window.addEventListener("wheel", onWheel, { capture: true, passive: false });
    return () => {
      window.removeEventListener("wheel", onWheel, { capture: true });
      clearTimeout(rest);
      if (held) setHeld(false);
    };
  }, [preview]);
};
