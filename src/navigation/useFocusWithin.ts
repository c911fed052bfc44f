import { useEffect, useMemo, useRef } from "react";
import { useLatest } from "../source/hooks/useLatest";

/** Focus that is nowhere for a moment is on its way from one control to the next. */
export const FOCUS_LEAVE_MS = 120;

/** Tells when focus enters a group of controls and when it has left. The answer goes onto their container. */
export const useFocusWithin = (on: boolean, onChange: (within: boolean) => void) => {
  const latest = useLatest(onChange);
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(leaving.current), []);

  return useMemo(() => {
    if (!on) return undefined;
    let inside = false;
    const report = (within: boolean) => {
      if (within === inside) return;
      inside = within;
      latest.current(within);
    };
    return {
      onFocus() {
        clearTimeout(leaving.current);
        report(true);
      },
      onBlur() {
        clearTimeout(leaving.current);
        leaving.current = setTimeout(() => report(false), FOCUS_LEAVE_MS);
      },
    };
  }, [on, latest]);
};
