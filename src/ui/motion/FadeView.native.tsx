/*
 * Keeps one animated opacity for the life of the view and, whenever the target or duration
 * changes, stops the running fade and starts another from the opacity reached so far, so nothing
 * jumps.
 */
import { useEffect, useState } from "react";
import { Animated, Easing } from "react-native";
import type { FadeViewProps } from "./fadeViewProps";

/** Moves to the opacity it is given. */
export const FadeView = ({ opacity, duration, style, ...rest }: FadeViewProps) => {
  const [value] = useState(() => new Animated.Value(opacity));
  useEffect(() => {
    const fade = Animated.timing(value, {
      toValue: opacity,
      duration,
      easing: Easing.inOut(Easing.ease),
      useNativeDriver: true,
    });
    fade.start();
    return () => fade.stop();
  }, [value, opacity, duration]);
  return <Animated.View {...rest} style={[style, { opacity: value }]} />;
};
