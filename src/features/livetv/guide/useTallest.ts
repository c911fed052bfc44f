import { useCallback, useState } from "react";
import type { LayoutChangeEvent } from "react-native";

/** Keeps a view at the height of its tallest content, so that what stands below it doesn't move with each other one. */
export const useTallest = () => {
  const [tallest, setTallest] = useState({ width: 0, height: 0 });
  const onLayout = useCallback(({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const { width, height } = layout;
    setTallest((before) => {
      // Turned on its side, a phone has another tallest one.
      if (width !== before.width) return { width, height: before.width > 0 ? 0 : height };
      return height > before.height ? { width, height } : before;
    });
  }, []);
  return { onLayout, style: { minHeight: tallest.height } };
};
