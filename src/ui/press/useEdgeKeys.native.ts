import { useEffect, useEffectEvent } from "react";
import { addRemoteListener } from "./remoteKeys";
import { remoteStep } from "./remoteStep";

/** Hears each Left and Right of a television's remote, whatever has the focus. */
export const useEdgeKeys = (onStep: (by: -1 | 1) => void) => {
  const step = useEffectEvent(onStep);
  useEffect(() => {
    const listener = addRemoteListener((event) => {
      const by = remoteStep(event);
      if (by) step(by);
    });
    return () => listener.remove();
  }, []);
};
