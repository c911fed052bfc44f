import { type Dispatch, type SetStateAction, useEffect, useState } from "react";
import { useVisit } from "./visitContext";

/** State that is still there when the user comes back to the screen. A reload restores it as JSON does: no Map, no Set. */
export const useKept = <Value>(name: string, initial: Value): [Value, Dispatch<SetStateAction<Value>>] => {
  const kept = useVisit()?.kept;
  const [value, setValue] = useState(() => (kept?.has(name) ? (kept.get(name) as Value) : initial));
  useEffect(() => void kept?.set(name, value), [kept, name, value]);
  return [value, setValue];
};
