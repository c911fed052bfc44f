/*
 * Turns the loop's progress into opacity: 1 at rest, 0.35 halfway through a breath. Without a loop
 * the content stays fully opaque.
 */
import { Animated } from "react-native";
import type { PulseProps } from "./pulseProps";
import { useLoadingLoop } from "./useLoadingLoop";

/** Content that breathes while `active`. */
export const Pulse = ({ ms, active = true, children }: PulseProps) => {
  const loop = useLoadingLoop(ms, "breathe", active);
  const opacity = loop?.interpolate({ inputRange: [0, 1], outputRange: [1, 0.35] }) ?? 1;
  return <Animated.View style={{ opacity }}>{children}</Animated.View>;
};
