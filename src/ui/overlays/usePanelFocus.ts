import { type RefObject, useLayoutEffect, useState } from "react";
import { firstControl } from "../spatial/findTarget";
import { focusedElement } from "../spatial/scope";
import { useFocusBack } from "./useFocusBack";

const CHOSEN = "[aria-checked='true'],[aria-current='true']";

/** A pointer leaves the focus with the video, so this is a button that the keyboard or a remote has pressed. */
const pressedKey = () => {
  const focused = focusedElement();
  return focused?.closest("[data-player-controls]") ? focused : undefined;
};

/** Takes the focus from a player's button to what is chosen in the panel that it opens, and back when that closes. */
export const usePanelFocus = (panel: RefObject<unknown>) => {
  const [cameFrom] = useState(pressedKey);

  useLayoutEffect(() => {
    const opened = panel.current as HTMLElement | null;
    if (opened && cameFrom) (opened.querySelector<HTMLElement>(CHOSEN) ?? firstControl(opened))?.focus();
  }, [panel, cameFrom]);

  useFocusBack(cameFrom);
};
