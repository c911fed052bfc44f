import { useEffect } from "react";
import { focusedElement } from "../spatial/scope";

/** Takes the focus back to where it came from when a layer closes. */
export const useFocusBack = (cameFrom: HTMLElement | undefined) =>
  useEffect(
    () => () => {
      // By now the layer is gone, and the focus with it, unless something else has taken it.
      if (!focusedElement() && cameFrom?.isConnected) cameFrom.focus({ preventScroll: true });
    },
    [cameFrom],
  );
