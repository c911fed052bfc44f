import { useState } from "react";
import { type GestureResponderHandlers, PanResponder } from "react-native";
import { useLatest } from "../../source/hooks/useLatest";

const SWIPE_MIN_DX = 24;
const SWIPE_DOMINANCE = 1.5;

/** Tells a swipe from the page's scrolling. */
const isHorizontalDrag = (dx: number, dy: number) =>
  Math.abs(dx) > SWIPE_MIN_DX && Math.abs(dx) > SWIPE_DOMINANCE * Math.abs(dy);

export const swipeDirection = (dx: number, dy: number) => {
  if (!isHorizontalDrag(dx, dy)) return undefined;
  return dx < 0 ? "next" : "prev";
};

/** Steps on when the block is swiped sideways; also where the finger went down on one of its buttons. */
export const useSwipes = (enabled: boolean, onStep: (delta: number) => void): GestureResponderHandlers => {
  const step = useLatest(onStep);
  const [responder] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_event, { dx, dy }) => isHorizontalDrag(dx, dy),
      onPanResponderRelease: (_event, { dx, dy }) => {
        const direction = swipeDirection(dx, dy);
        if (direction) step.current(direction === "next" ? 1 : -1);
      },
    }),
  );
  return enabled ? responder.panHandlers : {};
};
