import { useLayout } from "../../ui/metrics/useLayout";

/** Of the keys below a collection's title. */
export const useKeySize = () => {
  const { phone, tv } = useLayout();
  return phone || tv ? "md" : "lg";
};
