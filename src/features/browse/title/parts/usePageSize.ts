import { useLayout } from "../../../../ui/metrics/useLayout";

/** The page's measures for what is drawn inside `TvScaled`. */
export const usePageSize = () => {
  const { phone, tv, low, tvUnit, width, height, gutter } = useLayout();
  return { phone, tv, low, width: width / tvUnit, height: height / tvUnit, gutter: gutter / tvUnit };
};
