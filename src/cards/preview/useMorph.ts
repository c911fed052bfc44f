/*
 * Animates a preview between its card's rectangle and its own place. One pair of keyframes serves
 * both directions, played in reverse for leaving, and nothing runs until the preview is ready.
 */
import { type RefObject, useEffectEvent, useLayoutEffect } from "react";
import { useReducedMotion } from "../../ui/motion/useReducedMotion";
import type { AnchorRect } from "../../ui/overlays/anchor";
import { LEAVE_MS } from "./createPreviewController";

const GROW_MS = 260;

type Morph = {
  card: AnchorRect;
  place: { left: number; top: number; width: number };
  /** The preview has been measured, and stands where it will be seen. */
  ready: boolean;
  leaving: boolean;
};

/** Grows a preview out of its card, and shrinks it back into it. */
export const useMorph = (preview: RefObject<HTMLElement | null>, { card, place, ready, leaving }: Morph) => {
  const reducedMotion = useReducedMotion();
  const frames = useEffectEvent((): Keyframe[] => {
    if (reducedMotion) return [{ opacity: 0 }, { opacity: 1 }];
    // The distance is between top left corners, so it suits a transform origin there. A card 200
    // wide and a place 400 wide give a scale of 0.5.
    const shift = `translate(${card.left - place.left}px, ${card.top - place.top}px)`;
    return [
      { transform: `${shift} scale(${card.width / place.width})`, opacity: 0.6 },
      { transform: "none", opacity: 1 },
    ];
  });

  // A layout effect starts the animation before the browser paints, so the preview isn't seen at
  // full size first.
  useLayoutEffect(() => {
    if (!ready) return;
    const animation = preview.current?.animate?.(frames(), {
      duration: leaving ? LEAVE_MS : GROW_MS,
      direction: leaving ? "reverse" : "normal",
      easing: leaving ? "cubic-bezier(0.4, 0, 1, 1)" : "cubic-bezier(0.2, 0.8, 0.2, 1)",
      fill: "both",
    });
    return () => animation?.cancel();
  }, [preview, ready, leaving]);
};
