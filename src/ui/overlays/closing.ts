import { useEffect, useEffectEvent } from "react";
import { isWeb } from "../metrics/platform";
import { openLayer } from "./openLayers";

/**
 * Closes something by Escape, the remote's Back or the hardware's, for as long as it is open and nothing opened above
 * it. Drawing again keeps its place.
 */
export const useCloseLayer = (close: () => void, enabled = true) => {
  const closeNow = useEffectEvent(close);
  useEffect(() => (enabled ? openLayer(() => closeNow()) : undefined), [enabled]);
};

/** The same for the hardware's Back key alone. */
export const useCloseOnBack = (close: () => void, enabled = true) => useCloseLayer(close, enabled && !isWeb);
