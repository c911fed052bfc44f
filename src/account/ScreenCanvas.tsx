import { View, type ViewProps } from "react-native";
import { onCanvas } from "../ui/metrics/onCanvas";
import { useCanvasSize } from "../ui/metrics/useCanvasSize";
import { useLayout } from "../ui/metrics/useLayout";

/** The whole screen. On a television its content is laid out on the small canvas and scaled up. */
export const ScreenCanvas = ({ style, ...view }: ViewProps) => (
  <View {...view} style={[useCanvasSize(), onCanvas(useLayout().tvUnit), style]} />
);
