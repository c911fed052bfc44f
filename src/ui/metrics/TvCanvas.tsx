import type { ReactNode } from "react";
import { View } from "react-native";
import { canvasScale } from "./canvasScale";
import { useWindowSize } from "./useWindowSize";

/** Stands around the whole app, and draws it as large as a television's window. */
export const TvCanvas = ({ children }: { children: ReactNode }) => {
  const size = useWindowSize();
  const scale = canvasScale();
  if (scale === 1) return children;
  return <View style={{ ...size, transform: [{ scale }], transformOrigin: "0 0" }}>{children}</View>;
};
