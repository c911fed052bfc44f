import { useSyncExternalStore } from "react";
import { Dimensions } from "react-native";
import { canvasScale } from "./canvasScale";

// The toolkit copies its list of listeners each time one of them goes, and every card of a page asks for the size.
const followers = new Set<() => void>();
let listening = false;

const follow = (changed: () => void) => {
  if (!listening) Dimensions.addEventListener("change", () => followers.forEach((follower) => void follower()));
  listening = true;
  followers.add(changed);
  return () => void followers.delete(changed);
};

let held: { window: object; size: { width: number; height: number } } | undefined;

const read = () => {
  const window = Dimensions.get("window");
  if (held?.window !== window) {
    const scale = canvasScale();
    held = { window, size: { width: window.width / scale, height: window.height / scale } };
  }
  return held.size;
};

/** The size of the window, whatever its scale; on televisions that of their canvas. */
export const useWindowSize = () => useSyncExternalStore(follow, read);
