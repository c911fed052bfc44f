import type { ReactNode } from "react";
import { View } from "react-native";
import { canvasScale } from "./canvasScale";

/** Lays out what isn't the app's own, such as a game: it draws as many pixels as it is told of, and a canvas has few. */
export const WindowPixels = ({ children }: { children: ReactNode }) => {
  const scale = canvasScale();
  const share = `${100 * scale}%` as const;
  if (scale === 1) return children;
  return (
    <View
      style={{
        position: "absolute",
        left: 0,
        top: 0,
        width: share,
        height: share,
        transform: [{ scale: 1 / scale }],
        transformOrigin: "0 0",
      }}
    >
      {children}
    </View>
  );
};
