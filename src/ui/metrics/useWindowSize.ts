import { useSyncExternalStore } from "react";
import { Dimensions } from "react-native";

// The toolkit copies its list of listeners each time one of them goes, and every card of a page asks for the size.
const followers = new Set<() => void>();
let listening = false;

const follow = (changed: () => void) => {
  if (!listening) Dimensions.addEventListener("change", () => followers.forEach((follower) => void follower()));
  listening = true;
  followers.add(changed);
  return () => void followers.delete(changed);
};

const read = () => Dimensions.get("window");

/** The size of the window, whatever its scale. */
export const useWindowSize = () => useSyncExternalStore(follow, read);
