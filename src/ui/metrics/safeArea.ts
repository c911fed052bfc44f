import { useWindowDimensions } from "react-native";
import type { Insets } from "./insets";

const SIDES = ["top", "right", "bottom", "left"] as const;

/** Only styles know them, so a property of the page is set to each and read back. */
const readInsets = () => {
  const { documentElement: root } = document;
  for (const side of SIDES) root.style.setProperty(`--vm-safe-${side}`, `env(safe-area-inset-${side}, 0px)`);
  const styles = getComputedStyle(root);
  const read = (side: string) => Number.parseFloat(styles.getPropertyValue(`--vm-safe-${side}`)) || 0;
  return Object.fromEntries(SIDES.map((side) => [side, read(side)])) as Insets;
};

// Read once for each size of the window: they change when a phone is turned, and every card of a page may ask.
let held: { width: number; height: number; insets: Insets } | undefined;

export const useSafeArea = (): Insets => {
  const { width, height } = useWindowDimensions();
  if (held?.width !== width || held.height !== height) held = { width, height, insets: readInsets() };
  return held.insets;
};
