import { useEffect } from "react";
import type { UsageCounter } from "./createUsageCounter";
import type { UsageEvent } from "./usageEvents";

let active: UsageCounter | undefined;

/** Sets the counter that everything is counted with: that of whoever is signed in. */
export const setActiveCounter = (counter: UsageCounter | undefined) => {
  active = counter;
};

export const count = (event: UsageEvent) => active?.count(event);

/** Counts a screen each time it comes into view. */
export const useCountScreen = (event: UsageEvent, isShown = true) => {
  useEffect(() => {
    if (isShown) count(event);
  }, [event, isShown]);
};
