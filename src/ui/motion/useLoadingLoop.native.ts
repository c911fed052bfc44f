import { useEffect, useState } from "react";
import { Animated, Easing } from "react-native";
import { useReducedMotion } from "./useReducedMotion";

type LoopKind = "sweep" | "breathe";

const gentle = Easing.inOut(Easing.ease);

const easings: Record<LoopKind, (progress: number) => number> = {
  sweep: gentle,
  /** Up and back down within one period. */
  breathe: (progress) => gentle(1 - Math.abs(1 - 2 * progress)),
};

/** A value that runs from 0 to 1 over and over; none while inactive or when the system asks for less motion. */
export const useLoadingLoop = (ms: number, kind: LoopKind, active = true): Animated.Value | undefined => {
  const [value] = useState(() => new Animated.Value(0));
  const reducedMotion = useReducedMotion();
  const runs = active && !reducedMotion;
  useEffect(() => {
    if (!runs) return;
    value.setValue(0);
    const loop = Animated.loop(
      Animated.timing(value, { toValue: 1, duration: ms, easing: easings[kind], useNativeDriver: true }),
    );
    loop.start();
    return () => loop.stop();
  }, [value, runs, ms, kind]);
  return runs ? value : undefined;
};
