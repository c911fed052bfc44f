import { type RefObject, useEffect, useEffectEvent } from "react";
import { flushSync } from "react-dom";
import type { AnchorRect } from "../../ui/overlays/anchor";

const holds = ({ left, top, width, height }: AnchorRect, { clientX, clientY }: PointerEvent) =>
  clientX >= left && clientX <= left + width && clientY >= top && clientY <= top + height;

const MOVES_ON = /^(Arrow|Page|Home|End|Tab|Backspace)/;

type Leaving = {
  preview: RefObject<HTMLElement | null>;
  rect: AnchorRect;
  /** The pointer is neither on the card nor on its preview. */
  onAway: () => void;
  /** The user has turned to something else altogether. */
  onClose: () => void;
};

/** Notices when the user has lost interest in a preview. */
export const useUserLeaving = ({ preview, rect, onAway, onClose }: Leaving) => {
  const isInside = (event: Event) => preview.current?.contains(event.target as Node) === true;

  const onPointerMove = useEffectEvent((event: PointerEvent) => {
    if (event.pointerType === "mouse" && !isInside(event) && !holds(rect, event)) onAway();
  });
  const onMouseOut = useEffectEvent((event: MouseEvent) => {
    if (!event.relatedTarget) onAway();
  });
  const onHide = useEffectEvent(() => {
    if (document.hidden) onClose();
  });
  const onBlur = useEffectEvent(() => onClose());
  // Arrow keys keep to an open dialog, and this one opened by itself: for whoever takes up the keyboard it goes at once.
  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    if (event.key === "Escape") event.preventDefault();
    else if (isInside(event) || !MOVES_ON.test(event.key)) return;
    flushSync(onClose);
  });

  useEffect(() => {
    const move = (event: PointerEvent) => onPointerMove(event);
    const out = (event: MouseEvent) => onMouseOut(event);
    const hide = () => onHide();
    const blur = () => onBlur();
    const key = (event: KeyboardEvent) => onKeyDown(event);
    document.addEventListener("pointermove", move);
    document.addEventListener("mouseout", out);
    document.addEventListener("visibilitychange", hide);
    window.addEventListener("blur", blur);
    window.addEventListener("keydown", key, { capture: true });
    return () => {
      document.removeEventListener("pointermove", move);
      document.removeEventListener("mouseout", out);
      document.removeEventListener("visibilitychange", hide);
      window.removeEventListener("blur", blur);
      window.removeEventListener("keydown", key, { capture: true });
    };
  }, []);
};
