import { useSyncExternalStore } from "react";
import { AccessibilityInfo } from "react-native";
import { createSignal } from "../../lib/createSignal";

let reduced = false;
const changed = createSignal();

const learn = (answer: boolean) => {
  if (answer === reduced) return;
  reduced = answer;
  changed.tell();
};

let asked = false;
// One question for all: every card of a page wants to know.
const ask = () => {
  if (asked) return;
  asked = true;
  AccessibilityInfo.isReduceMotionEnabled().then(learn, () => {});
  AccessibilityInfo.addEventListener("reduceMotionChanged", learn);
};

const subscribe = (listener: () => void) => {
  ask();
  return changed.listen(listener);
};

/** Whether the system asks for less motion. */
export const useReducedMotion = () => useSyncExternalStore(subscribe, () => reduced);
