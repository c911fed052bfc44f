/*
 * Draws a placeholder block that fades in and out with a looping value, or a still one when
 * useLoadingLoop gives none.
 */
import { Animated } from "react-native";
import { useLoadingLoop } from "../motion/useLoadingLoop";
import type { SkeletonProps } from "./skeletonProps";

const BREATH_MS = 1400;

/** Stands where something is still loading. */
export const Skeleton = ({ width, height, radius = 14, style }: SkeletonProps) => {
  const loop = useLoadingLoop(BREATH_MS, "breathe");
  // The moving fill's 0.1 at opacities from 0.4 to 1 looks like 0.04 to 0.1, around the still
  // 0.06.
  const look = loop
    ? {
        backgroundColor: "rgba(255,255,255,0.1)",
        opacity: loop.interpolate({ inputRange: [0, 1], outputRange: [0.4, 1] }),
      }
    : { backgroundColor: "rgba(255,255,255,0.06)" };
  return <Animated.View aria-hidden style={[{ width, height, borderRadius: radius }, look, style]} />;
};
