import { useSyncExternalStore } from "react";
import { AccessibilityInfo } from "react-native";

let reduced = false;
const listeners = new Set<() => void>();

const learn = (answer: boolean) => {
  if (answer === reduced) return;
  reduced = answer;
  for (const listener of listeners) listener();
};

let asked = false;
// One question for all: every card of a page wants to know.
const ask = () => {
  if (asked) return;
  asked = true;
  AccessibilityInfo.isReduceMotionEnabled().then(learn, () => {});
  AccessibilityInfo.addEventListener("reduceMotionChanged", learn);
};

const subscribe = (changed: () => void) => {
  ask();
  listeners.add(changed);
  return () => void listeners.delete(changed);
};

/** Whether the system asks for less motion. */
export const useReducedMotion = () => useSyncExternalStore(subscribe, () => reduced);
