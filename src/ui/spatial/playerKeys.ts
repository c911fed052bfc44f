import { typingIn } from "./scope";
import type { PlayerKey } from "./types";

/** Where the keys belong to what has the focus. */
const CONTROLS = "[data-player-controls],[role='dialog'],[data-popover]";

const LAST_LATIN = "\u024f";

/** A key that writes another alphabet is known by its place: the one beside J, say, is K. */
const letterOf = ({ key, code }: KeyboardEvent) =>
  (key > LAST_LATIN && /^Key(.)$/.exec(code)?.[1]?.toLowerCase()) || key;

/**
 * Gives the page's keys to a player, for as long as it is open: the arrows, too, unless the focus is among its
 * controls. Answers the function that ends it.
 */
export const listenToPlayerKeys = (onKey: (key: PlayerKey) => void) => {
  const answer = (event: KeyboardEvent) => {
    if (event.altKey || event.ctrlKey || event.metaKey || typingIn()) return;
    const { target, keyCode: code, repeat } = event;
    const onControls = target instanceof Element && target.closest(CONTROLS) !== null;
    onKey({ key: letterOf(event), code, repeat, onControls, preventDefault: () => event.preventDefault() });
  };
  document.body.dataset.velmoriaPlayer = "1";
  window.addEventListener("keydown", answer);
  return () => {
    delete document.body.dataset.velmoriaPlayer;
    window.removeEventListener("keydown", answer);
  };
};
