import { useLayout } from "../../ui/metrics/useLayout";

/** Cards are designed for phones, desktops and a television's canvas, which some screens show enlarged. */
export const useCardScale = () => {
  const { phone, tvUnit } = useLayout();
  return { phone, scaled: (measure: number) => Math.round(measure * tvUnit) };
};
