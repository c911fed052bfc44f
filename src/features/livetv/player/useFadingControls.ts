/*
 * Shows controls at mount and on each reveal, which restarts the 3.5 seconds until they hide.
 */
import { useCallback, useEffect, useRef, useState } from "react";

const HIDE_MS = 3500;

/** Controls that go by themselves, unless something keeps them. */
export const useFadingControls = (kept: boolean) => {
  const [visible, setVisible] = useState(true);
  const hiding = useRef<ReturnType<typeof setTimeout>>(undefined);
  const reveal = useCallback(() => {
    setVisible(true);
    clearTimeout(hiding.current);
    hiding.current = setTimeout(() => setVisible(false), HIDE_MS);
  }, []);
  useEffect(() => {
    reveal();
    return () => clearTimeout(hiding.current);
  }, [reveal]);
  // Being kept doesn't stop the timer: if it has run out meanwhile, they go at once when released.
  return { shown: visible || kept, reveal };
};
