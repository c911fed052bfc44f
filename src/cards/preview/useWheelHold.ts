import { type RefObject, useEffect, useEffectEvent } from "react";
import { WHEEL_IDLE_MS } from "../../platform/wheel";
import { scrollByWheel } from "../../ui/scroll/scrollByWheel";

type Axis = "x" | "y";

const scrolls = (element: Element, axis: Axis) => {
  const overflows =
    axis === "x" ? element.scrollWidth > element.clientWidth : element.scrollHeight > element.clientHeight;
  if (!overflows) return false;
  const { overflowX, overflowY } = getComputedStyle(element);
  return /^(auto|scroll)$/.test(axis === "x" ? overflowX : overflowY);
};

/** The nearest element around this one that scrolls that way, or else the page. */
const scrollableAncestor = (element: Element | null, axis: Axis): Element | null => {
  for (let around = element; around; around = around.parentElement) if (scrolls(around, axis)) return around;
  return document.scrollingElement;
};

/** What a turn of the wheel over a preview would scroll if the preview weren't there. */
const scrollTargetUnder = (preview: HTMLElement, { clientX, clientY, deltaX, deltaY }: WheelEvent) => {
  const beneath = document.elementsFromPoint(clientX, clientY).find((element) => !preview.contains(element));
  return scrollableAncestor(beneath ?? null, Math.abs(deltaX) > Math.abs(deltaY) ? "x" : "y");
};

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
