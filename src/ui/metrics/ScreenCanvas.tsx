import { View, type ViewProps } from "react-native";
import { onCanvas } from "./onCanvas";
import { useCanvasSize } from "./useCanvasSize";
import { useLayout } from "./useLayout";

/** The whole screen. On a television its content is laid out on the small canvas and scaled up. */
export const ScreenCanvas = ({ style, ...view }: ViewProps) => (
  <View {...view} style={[useCanvasSize(), onCanvas(useLayout().tvUnit), style]} />
);
