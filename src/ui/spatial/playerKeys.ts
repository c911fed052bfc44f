import { typingIn } from "./scope";
import type { PlayerKey } from "./types";

/** Where the keys belong to what has the focus. */
const CONTROLS = "[data-player-controls],[role='dialog'],[data-popover]";

/**
 * Gives the page's keys to a player, for as long as it is open: the arrows, too, unless the focus is among its
 * controls. Answers the function that ends it.
 */
export const listenToPlayerKeys = (onKey: (key: PlayerKey) => void) => {
  const answer = (event: KeyboardEvent) => {
    if (event.altKey || event.ctrlKey || event.metaKey || typingIn()) return;
    const { target, key, keyCode: code, repeat } = event;
    const onControls = target instanceof Element && target.closest(CONTROLS) !== null;
    onKey({ key, code, repeat, onControls, preventDefault: () => event.preventDefault() });
  };
  document.body.dataset.velmoriaPlayer = "1";
  window.addEventListener("keydown", answer);
  return () => {
    delete document.body.dataset.velmoriaPlayer;
    window.removeEventListener("keydown", answer);
  };
};
