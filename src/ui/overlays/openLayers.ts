import { listenForClosing } from "./listenForClosing";

type OpenLayer = {
  close: () => void;
};

// In the order of opening, whatever the layers are: only the last one answers a key press.
const open: OpenLayer[] = [];
let stopListening: (() => void) | undefined;

export const hasOpenLayer = () => open.length > 0;

/** Closes only what opened last. False when nothing is open. */
export const closeTopLayer = () => {
  const top = open[open.length - 1];
  top?.close();
  return top !== undefined;
};

/** Lets `close` answer Escape and Back until something else opens above, or the answered function is called. */
export const openLayer = (close: () => void) => {
  const layer: OpenLayer = { close };
  open.push(layer);
  // A device asks its newest listener first, and others may have begun to listen since.
  stopListening?.();
  stopListening = listenForClosing(closeTopLayer);
  return () => {
    const at = open.indexOf(layer);
    if (at >= 0) open.splice(at, 1);
    if (open.length) return;
    stopListening?.();
    stopListening = undefined;
  };
};
