import { useState } from "react";
import { keptCalendar } from "./keptCalendar";

/** State that the calendar has again whenever the user opens it. */
export const useKeptInCalendar = <Value>(name: string, initial: Value) => {
  const [value, setValue] = useState(() => (keptCalendar.has(name) ? (keptCalendar.get(name) as Value) : initial));
  const keep = (next: Value) => {
    keptCalendar.set(name, next);
    setValue(next);
  };
  return [value, keep] as const;
};
