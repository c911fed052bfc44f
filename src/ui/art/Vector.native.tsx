import Svg from "react-native-svg";
import type { VectorProps } from "./vectorProps";

/** A drawing, hidden from assistive technology: the element around it carries the name. */
export const Vector = (props: VectorProps) => (
  <Svg {...props} accessibilityElementsHidden importantForAccessibility="no-hide-descendants" />
);

export {
  Defs as Definitions,
  G as Group,
  Image as Picture,
  LinearGradient,
  Mask,
  Path,
  Rect,
  Stop,
} from "react-native-svg";
