import { useEffect, useState } from "react";

/** The value, once it has stayed the same for so long. */
export const useSettled = <Value>(value: Value, ms: number) => {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), ms);
    return () => clearTimeout(timer);
  }, [value, ms]);
  return settled;
};
