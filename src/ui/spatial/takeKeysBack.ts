import { isTizenBuild } from "../metrics/platform";
import { TIZEN_BACK_KEY } from "../metrics/tizen";

const LOOK_EVERY_MS = 1000;
/** The browser counts a key as recent for about five seconds, which come on top. */
const QUIET_MS = 10_000;

/**
 * A page within the app's has every key of a remote to itself: were Back unknown to it, nobody could leave it. So the
 * app takes the keys once none has been pressed for a while. Back is then its own, and any other returns them.
 * `onTaken` tells the user. Answers the function that ends it.
 */
export const takeKeysBack = (onTaken: () => void) => {
  const { userActivation } = navigator;
  // Elsewhere there is a key on screen, and something to point with.
  if (!isTizenBuild() || !userActivation) return () => {};
  let lastUsed = Date.now();
  let lender: HTMLIFrameElement | undefined;

  const look = () => {
    const focused = document.activeElement;
    if (userActivation.isActive || !(focused instanceof HTMLIFrameElement)) lastUsed = Date.now();
    if (Date.now() - lastUsed < QUIET_MS) return;
    lender = focused as HTMLIFrameElement;
    lender.blur();
    onTaken();
  };

  const returnKeys = (event: KeyboardEvent) => {
    const isFree = document.activeElement === document.body;
    if (!lender || !isFree || event.keyCode === TIZEN_BACK_KEY || event.key === "Escape") return;
    event.preventDefault();
    event.stopImmediatePropagation();
    lastUsed = Date.now();
    lender.contentWindow?.focus();
  };

  const timer = setInterval(look, LOOK_EVERY_MS);
  window.addEventListener("keydown", returnKeys, { capture: true });
  return () => {
    clearInterval(timer);
    window.removeEventListener("keydown", returnKeys, { capture: true });
  };
};
