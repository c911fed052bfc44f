import { useSyncExternalStore } from "react";
import { AccessibilityInfo } from "react-native";
import { createSignal } from "../../lib/createSignal";

type Switches = { reduceMotionChanged: "isReduceMotionEnabled"; screenReaderChanged: "isScreenReaderEnabled" };

/** A hook that tells whether something is switched on in the system's settings. All that ask share one question. */
export const systemSwitch = <Event extends keyof Switches>(event: Event, read: Switches[Event]) => {
  let on = false;
  let asked = false;
  const changed = createSignal();

  const learn = (answer: boolean) => {
    if (answer === on) return;
    on = answer;
    changed.tell();
  };

  const subscribe = (listener: () => void) => {
    if (!asked) {
      asked = true;
      AccessibilityInfo[read]().then(learn, () => {});
      AccessibilityInfo.addEventListener(event, learn);
    }
    return changed.listen(listener);
  };

  return () => useSyncExternalStore(subscribe, () => on);
};
