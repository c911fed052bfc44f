import { useWindowDimensions } from "react-native";
import { useLayout } from "../../ui/metrics/useLayout";

/** A phone that is held sideways has the width of a larger device, but not its height. */
const LOW = 480;

/** The player's measures. On televisions they are those of the small canvas that everything is drawn on. */
export const usePlayerSize = () => {
  const window = useWindowDimensions();
  const { phone, gutter, tvUnit } = useLayout();
  const height = window.height / tvUnit;
  return { width: window.width / tvUnit, height, phone: phone || height < LOW, gutter: gutter / tvUnit, tvUnit };
};

export type PlayerSize = ReturnType<typeof usePlayerSize>;
