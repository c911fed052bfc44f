import { useWindowDimensions, View, type ViewProps } from "react-native";
import { onCanvas } from "../navigation/onCanvas";
import { useLayout } from "../ui/metrics/useLayout";

/** The whole screen. On a television its content is laid out on the small canvas and scaled up. */
export const ScreenCanvas = ({ style, ...view }: ViewProps) => {
  const { tvUnit } = useLayout();
  const { width, height } = useWindowDimensions();
  return <View {...view} style={[{ width: width / tvUnit, height: height / tvUnit }, onCanvas(tvUnit), style]} />;
};
