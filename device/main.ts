/*
 * Starts the app in a page that acts as the chosen device, sending Escape to the back handler and,
 * on a TV, other keys to the remote's listeners and the focus.
 */
import "./page.css";
import { pressBack } from "./backHandler";
import { deviceKind } from "./kind";
import { AppRegistry } from "./react-native";
import { moveFocus, takeFocus } from "./remoteFocus";
import { tellRemote } from "./tv";
import "../src/app/main";

document.documentElement.dataset.device = deviceKind;

// What a view of a TV can do beyond one of a page.
Object.assign(HTMLElement.prototype, {
  requestTVFocus(this: HTMLElement) {
    takeFocus(this);
  },
});

globalThis.addEventListener("keydown", (event) => {
  if (event.key === "Escape") return pressBack();
  if (deviceKind !== "tv") return;
  tellRemote(event.key, 0);
  // "ArrowLeft" becomes "left". The page may still scroll when no control lies that way.
  if (event.key.startsWith("Arrow") && moveFocus(event.key.slice(5).toLowerCase())) event.preventDefault();
});
globalThis.addEventListener("keyup", (event) => deviceKind === "tv" && tellRemote(event.key, 1));

AppRegistry.runApplication("VelmoriaApp", { rootTag: document.getElementById("root") as HTMLElement });
