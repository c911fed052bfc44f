import { isTizenBuild } from "../metrics/platform";
import { TIZEN_BACK_KEY, TIZEN_KEYBOARD_CANCEL, TIZEN_KEYBOARD_DONE } from "../metrics/tizen";
import { arrowKeys, isSideways } from "./direction";
import { leaveField } from "./leaveField";
import { watchFields } from "./leftField";
import { moveFocus } from "./moveFocus";
import { remoteBack } from "./remoteBack";
import { playerHasArrows, topLayer, typingIn } from "./scope";

const isBackKey = ({ key }: KeyboardEvent) =>
  key === "GoBack" || key === "BrowserBack" || (key === "Backspace" && !typingIn());

/** Lets a keyboard or a TV's remote reach every control of the page. Answers the function that ends it. */
export const installSpatialNavigation = (back: () => void, leaves: () => boolean = () => false) => {
  const onKey = (event: KeyboardEvent) => {
    // An input method that offers words has the arrows to choose one.
    if (event.defaultPrevented || event.isComposing || event.altKey || event.ctrlKey || event.metaKey) return;
    const direction = arrowKeys[event.key];
    if (!direction && !isBackKey(event)) return;
    const layer = topLayer();

    if (!direction) {
      // An open layer has a key of its own for closing.
      if (layer) return;
      event.preventDefault();
      // Held down, it would run through all pages and out of the app.
      if (!event.repeat) back();
      return;
    }
    const sideways = isSideways(direction);
    const field = typingIn();
    if (field && (sideways || (field instanceof HTMLTextAreaElement && !isTizenBuild()))) return;
    if (playerHasArrows(layer)) return;
    if (sideways && document.activeElement?.matches("[role='slider'],[role='adjustable']")) return;
    // The arrows move the focus, and never the page under it.
    if (moveFocus(direction, layer, event.repeat)) event.preventDefault();
  };

  const onTvKey = (event: KeyboardEvent) => {
    if (event.keyCode === TIZEN_BACK_KEY) {
      event.preventDefault();
      if (!event.repeat) remoteBack(back, leaves);
      return;
    }
    const field = typingIn();
    if (!field) return;
    if (event.keyCode === TIZEN_KEYBOARD_DONE || event.keyCode === TIZEN_KEYBOARD_CANCEL) return leaveField(field);
    // A TV's text fields keep the upright arrows to themselves, so these are taken before the field sees them.
    if (isTizenBuild() && (event.key === "ArrowUp" || event.key === "ArrowDown")) onKey(event);
  };

  const forgetFields = watchFields();
  window.addEventListener("keydown", onTvKey, { capture: true });
  window.addEventListener("keydown", onKey);
  return () => {
    forgetFields();
    window.removeEventListener("keydown", onTvKey, { capture: true });
    window.removeEventListener("keydown", onKey);
  };
};
