import { usePageLeft } from "../metrics/useLayout";

const SIDEWAYS = ["left", "right"] as const;
const RIGHT = ["right"] as const;

/** Where a line of buttons keeps a television's focus. Left from its first one leads to the side bar, if any. */
export const useLineWays = () => (usePageLeft() > 0 ? RIGHT : SIDEWAYS);
