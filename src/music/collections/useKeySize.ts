import { useLayout } from "../../ui/metrics/useLayout";

/** Of the keys below a collection's title. */
export const useKeySize = () => (useLayout().phone ? "md" : "lg");
