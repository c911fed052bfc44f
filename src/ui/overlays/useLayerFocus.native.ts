import { type RefObject, useEffect, useState } from "react";
import { useFocusScope } from "../focus/FocusScope";
import { focusGrants } from "../focus/focusGrants";
import { lastFocused } from "../focus/lastFocused";
import { requestFocus } from "../focus/requestFocus";
import { nativeTV } from "../metrics/platform";

/** Takes a TV's focus back to where it came from when a layer closes; a control in the layer asks for it first. */
export const useLayerFocus = (_panel: RefObject<unknown>) => {
  const [cameFrom] = useState(lastFocused);
  const scope = useFocusScope();
  useEffect(() => scope && focusGrants.cover(scope), [scope]);
  useEffect(
    () => () => {
      if (nativeTV() && cameFrom?.current) requestFocus(cameFrom.current);
    },
    [cameFrom],
  );
};
