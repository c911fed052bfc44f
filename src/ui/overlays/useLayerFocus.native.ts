import { type RefObject, useEffect, useState } from "react";
import { nativeTV } from "../metrics/platform";
import { requestFocus } from "../metrics/requestFocus";
import { lastFocused } from "../press/lastFocused";

/** Takes a TV's focus back to where it came from when a layer closes; a control in the layer asks for it first. */
export const useLayerFocus = (_panel: RefObject<unknown>) => {
  const [cameFrom] = useState(lastFocused);
  useEffect(
    () => () => {
      if (nativeTV() && cameFrom?.current) requestFocus(cameFrom.current);
    },
    [cameFrom],
  );
};
