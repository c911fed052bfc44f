import { useLayout } from "../../ui/metrics/useLayout";

/** Cards are designed for phones, desktops and a television's canvas, which some screens show enlarged by `unit`. */
export const useCardScale = () => {
  const { phone, tvUnit: unit } = useLayout();
  return { phone, unit, scaled: (measure: number) => Math.round(measure * unit) };
};
