import { useSafeArea } from "../metrics/safeArea";
import { useLayout } from "../metrics/useLayout";
import { useWindowSize } from "../metrics/useWindowSize";

/** A phone that is held sideways has the width of a larger device, but not its height. */
const LOW = 480;
/** The clock and the buttons of the panels need this much to share a line. */
const ONE_LINE = 600;

/** The player's measures. */
export const useVideoSize = () => {
  const { width, height } = useWindowSize();
  const { phone, gutter } = useLayout();
  const insets = useSafeArea();
  return {
    width,
    height,
    phone: phone || height < LOW,
    low: height < LOW,
    narrow: width < ONE_LINE,
    gutter,
    insets,
  };
};

export type VideoSize = ReturnType<typeof useVideoSize>;
