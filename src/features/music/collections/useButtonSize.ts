import { useLayout } from "../../../ui/metrics/useLayout";

/** Of the buttons below a collection's title. */
export const useButtonSize = () => {
  const { phone, tv, low } = useLayout();
  return phone || tv || low ? "md" : "lg";
};
