import type { Animated } from "react-native";

type LoopKind = "sweep" | "breathe";

/** A value that runs from 0 to 1 over and over on native devices. Pages animate with their own styles instead. */
export const useLoadingLoop = (_ms: number, _kind: LoopKind, _active = true): Animated.Value | undefined => undefined;
