import { useWindowDimensions } from "react-native";
import { useSafeArea } from "../metrics/safeArea";
import { useLayout } from "../metrics/useLayout";

/** A phone that is held sideways has the width of a larger device, but not its height. */
const LOW = 480;
/** The clock and the keys of the panels need this much to share a line. */
const ONE_LINE = 600;

/** The player's measures. On televisions they are those of the small canvas that everything is drawn on. */
export const useVideoSize = () => {
  const window = useWindowDimensions();
  const { phone, gutter, tvUnit } = useLayout();
  const insets = useSafeArea();
  const width = window.width / tvUnit;
  const height = window.height / tvUnit;
  return {
    width,
    height,
    phone: phone || height < LOW,
    narrow: width < ONE_LINE,
    gutter: gutter / tvUnit,
    tvUnit,
    insets,
  };
};

export type VideoSize = ReturnType<typeof useVideoSize>;
