import { usePageLeft } from "../metrics/useLayout";

const SIDEWAYS = ["left", "right"] as const;
const RIGHT = ["right"] as const;

/** Where a line of keys keeps a television's focus. Left from its first key the side bar is reached, if there is one. */
export const useLineWays = () => (usePageLeft() > 0 ? RIGHT : SIDEWAYS);
