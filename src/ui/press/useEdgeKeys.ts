import { useEffect, useEffectEvent } from "react";
import { isTizenBuild } from "../metrics/platform";

const STEPS: Record<string, -1 | 1 | undefined> = { ArrowLeft: -1, ArrowRight: 1 };

/** Hears each Left and Right of a television's remote, whatever has the focus. */
export const useEdgeKeys = (onStep: (by: -1 | 1) => void) => {
  const step = useEffectEvent(onStep);
  useEffect(() => {
    if (!isTizenBuild()) return;
    const onKey = (event: KeyboardEvent) => {
      const by = STEPS[event.key];
      if (!by) return;
      // The arrows would otherwise look for another button to go to.
      event.preventDefault();
      step(by);
    };
    window.addEventListener("keydown", onKey, { capture: true });
    return () => window.removeEventListener("keydown", onKey, { capture: true });
  }, []);
};
