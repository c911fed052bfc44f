import { useLayout } from "./useLayout";
import { useWindowSize } from "./useWindowSize";

/** The window in the pixels that a layer over it is drawn in: on televisions those of their canvas. */
export const useCanvasSize = () => {
  const { width, height } = useWindowSize();
  const { tvUnit } = useLayout();
  return { width: width / tvUnit, height: height / tvUnit };
};
