import { useWindowDimensions } from "react-native";
import { useLayout } from "./useLayout";

/** The window in the pixels that a layer over it is drawn in: on televisions those of their canvas. */
export const useCanvasSize = () => {
  const { width, height } = useWindowDimensions();
  const { tvUnit } = useLayout();
  return { width: width / tvUnit, height: height / tvUnit };
};
