import { useEffect, useState } from "react";

/** The present moment, read anew every so often. */
export const useNow = (everyMs = 30_000) => {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), everyMs);
    return () => clearInterval(timer);
  }, [everyMs]);
  return now;
};
