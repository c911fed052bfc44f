import { useEffect, useState } from "react";

const SECOND_MS = 1000;

const read = (until: number | null) => ({ until, now: Date.now() });

/** The milliseconds until then, read again each second; 0 once it has passed. */
export const useTimeLeft = (until: number | null) => {
  const [clock, setClock] = useState(() => read(until));
  if (clock.until !== until) setClock(read(until));
  const left = until === null ? 0 : Math.max(0, until - clock.now);
  useEffect(() => {
    if (left === 0) return;
    const timer = setTimeout(() => setClock(read(until)), Math.min(left, SECOND_MS));
    return () => clearTimeout(timer);
  }, [until, left]);
  return left;
};
