import { leaveTvApp } from "../metrics/tizen";
import { hasOpenLayer } from "../overlays/openLayers";
import { leaveField } from "./leaveField";
import { topLayer, typingIn } from "./scope";

/** What the remote's Back key does: it leaves a text field, closes a layer, ends the app or goes back. */
export const remoteBack = (back: () => void, leaves: () => boolean) => {
  const field = typingIn();
  if (field) return leaveField(field);
  if (hasOpenLayer() || topLayer() || document.querySelector("[data-closes-on-back]")) {
    window.dispatchEvent(new KeyboardEvent("keydown", { key: "Escape", cancelable: true }));
    return;
  }
  if (leaves() && leaveTvApp()) return;
  back();
};
