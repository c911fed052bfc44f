import { useState } from "react";
import { type GestureResponderHandlers, PanResponder } from "react-native";
import { useLatest } from "../../source/hooks/useLatest";
import { isHorizontalDrag, swipeDirection } from "./swipe";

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
