import { useEffect, useRef } from "react";

/** The value as it was drawn last, for what is made once and asked later. */
export const useLatest = <Value>(value: Value) => {
  const latest = useRef(value);
  useEffect(() => {
    latest.current = value;
  });
  return latest;
};
