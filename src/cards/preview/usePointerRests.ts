import { useCallback, useEffect, useRef } from "react";
import { useRouteChange } from "../parts/useRouteChange";

/**
 * Tells whether the user has pointed at anything since the page changed. A card that came to lie under a mouse that
 * nobody has touched is none they are interested in.
 */
export const usePointerRests = () => {
  const rests = useRef(false);
  useEffect(() => {
    const last = { x: 0, y: 0 };
    // Browsers tell of a move, too, when the page moves under the mouse.
    const note = ({ clientX: x, clientY: y }: PointerEvent) => {
      if (x !== last.x || y !== last.y) rests.current = false;
      Object.assign(last, { x, y });
    };
    window.addEventListener("pointermove", note, { capture: true, passive: true });
    return () => window.removeEventListener("pointermove", note, { capture: true });
  }, []);
  useRouteChange(() => {
    rests.current = true;
  });
  return useCallback(() => rests.current, []);
};
