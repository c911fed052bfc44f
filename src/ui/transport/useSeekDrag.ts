import { useState } from "react";
import type { GestureResponderEvent, PointerEvent, ViewProps } from "react-native";
import { measureAnchor } from "../overlays/anchor";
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
  const [dragged, setDragged] = useState<ScrubPoint | null>(null);

  const show = (point: ScrubPoint | null) => {
    setDragged(point);
    onPoint?.(point);
  };
  const drag = ({ nativeEvent }: GestureResponderEvent) => show(seekPoint(nativeEvent.locationX, width, duration));

  const hover = ({ nativeEvent, currentTarget }: PointerEvent) => {
    const box = nativeEvent.pointerType === "mouse" && !dragged && measureAnchor(currentTarget);
    // A television draws the bar larger than it is laid out.
    if (box) onPoint?.(seekPoint(((nativeEvent.clientX - box.left) / box.width) * width, width, duration));
  };

  const handlers: ViewProps = {
    onStartShouldSetResponder: always,
    onMoveShouldSetResponder: always,
    onResponderTerminationRequest: never,
    onResponderGrant: drag,
    onResponderMove: drag,
    onResponderRelease: () => {
      show(null);
      if (dragged) onSeek(Math.round(dragged.sec));
    },
    onResponderTerminate: () => show(null),
    onPointerMove: hover,
    onPointerLeave: () => dragged || onPoint?.(null),
  };
  return { draggedSec: dragged?.sec, handlers };
};
