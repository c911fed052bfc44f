import { type RefObject, useLayoutEffect, useState } from "react";
import { useFocusScope } from "../focus/FocusScope";
import { focusGrants } from "../focus/focusGrants";
import { focusVisible } from "../focus/focusVisible";
import { CONTROLS, isShown } from "../spatial/controls";
import { firstControl } from "../spatial/findTarget";
import { focusedElement } from "../spatial/scope";
import { useFocusBack } from "./useFocusBack";

/** Takes the Tab key round inside a layer, instead of out to the page below. */
const circleTab = (layer: HTMLElement) => (event: KeyboardEvent) => {
  if (event.key !== "Tab") return;
  const controls = [...layer.querySelectorAll<HTMLElement>(CONTROLS)].filter(isShown);
  const last = controls[controls.length - 1];
  const [leaving, next] = event.shiftKey ? [controls[0], last] : [last, controls[0]];
  const focused = document.activeElement;
  if (focused !== leaving && !(event.shiftKey && focused === layer)) return;
  event.preventDefault();
  next?.focus();
};

/** Takes the focus into a layer when it opens, and back to where it came from when it closes. */
export const useLayerFocus = (panel: RefObject<unknown>) => {
  const [cameFrom] = useState(focusedElement);
  const scope = useFocusScope();

  useLayoutEffect(() => scope && focusGrants.cover(scope), [scope]);
  useLayoutEffect(() => {
    const layer = panel.current as HTMLElement | null;
    if (!layer) return;
    // A field in it may have taken the focus already. A pointer needs no lit control to start from.
    if (!layer.contains(document.activeElement)) {
      const start = cameFrom && focusVisible(cameFrom) ? firstControl(layer) : undefined;
      (start ?? layer).focus({ preventScroll: true });
    }
    const onKey = circleTab(layer);
    layer.addEventListener("keydown", onKey);
    return () => layer.removeEventListener("keydown", onKey);
  }, [panel, cameFrom]);

  useFocusBack(cameFrom);
};
