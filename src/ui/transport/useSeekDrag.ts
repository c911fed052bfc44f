import { useRef, useState } from "react";
import type { GestureResponderEvent, PointerEvent, ViewProps } from "react-native";
import { measureAnchor, pointerAnchor } from "../overlays/anchor";
import { type ScrubPoint, seekPoint } from "./seekPoint";

type SeekDragInput = {
  /** The bar's width, as it is laid out. */
  width: number;
  duration: number;
  onSeek(sec: number): void;
  onPoint?(point: ScrubPoint | null): void;
};

const always = () => true;
const never = () => false;

/**
 * Follows a finger or the mouse along a seek bar. Only where a drag ends is sought: a server that converts the video
 * begins anew at each seek.
 */
export const useSeekDrag = ({ width, duration, onSeek, onPoint }: SeekDragInput) => {
  const [draggedSec, setDraggedSec] = useState<number>();
  // A quick tap ends before anything has been drawn.
  const dragged = useRef<ScrubPoint | null>(null);

  const show = (point: ScrubPoint | null) => {
    dragged.current = point;
    setDraggedSec(point?.sec);
    onPoint?.(point);
  };
  const drag = ({ nativeEvent }: GestureResponderEvent) => show(seekPoint(nativeEvent.locationX, width, duration));

  const hover = ({ nativeEvent, currentTarget }: PointerEvent) => {
    const box = nativeEvent.pointerType === "mouse" && !dragged.current && measureAnchor(currentTarget);
    if (box) onPoint?.(seekPoint(((pointerAnchor(nativeEvent).left - box.left) / box.width) * width, width, duration));
  };

  /** The page scrolls by that finger now. */
  const letGo = () => show(null);

  const handlers: ViewProps = {
    onStartShouldSetResponder: always,
    onMoveShouldSetResponder: always,
    onResponderTerminationRequest: never,
    onResponderGrant: drag,
    // Some browsers go on telling of a finger that was let go.
    onResponderMove: (event) => dragged.current && drag(event),
    onResponderRelease: () => {
      const end = dragged.current;
      show(null);
      if (end) onSeek(Math.round(end.sec));
    },
    onResponderTerminate: letGo,
    onPointerCancel: letGo,
    onPointerMove: hover,
    onPointerLeave: () => dragged.current || onPoint?.(null),
  };
  return { draggedSec, handlers };
};
