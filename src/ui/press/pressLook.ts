import type { ViewStyle } from "react-native";

const PRESS_DIM = 0.8;
const PRESS_SCALE = 0.97;

type Circumstances = {
  pressed: boolean;
  native: boolean;
  reducedMotion: boolean;
};

/** What a pressed native control adds to its own style: dimmed, and slightly smaller. */
export const pressLook = (
  style: ViewStyle | undefined,
  { pressed, native, reducedMotion }: Circumstances,
): ViewStyle | undefined => {
  if (!pressed || !native) return undefined;
  const opacity = (typeof style?.opacity === "number" ? style.opacity : 1) * PRESS_DIM;
  if (reducedMotion) return { opacity };
  const transforms = Array.isArray(style?.transform) ? style.transform : [];
  return { opacity, transform: [...transforms, { scale: PRESS_SCALE }] };
};
