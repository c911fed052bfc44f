import { FOCUSED } from "../spatial/controls";
import { focusedElement } from "../spatial/scope";

/** Calls back at each key, and each press of a pointer, before anything answers it. */
export const listenToKeys = (onKey: () => void) => {
  const note = (event: Event) => {
    // A press that has led to a new page may still be held there.
    const isHeld = event instanceof KeyboardEvent && event.repeat && event.key === "Enter";
    if (!isHeld) onKey();
  };
  window.addEventListener("keydown", note, { capture: true });
  window.addEventListener("pointerdown", note, { capture: true });
};

/** Whether a control has the focus, and not the page or the panel around it. */
export const hasFocus = () => focusedElement()?.matches(FOCUSED) === true;
