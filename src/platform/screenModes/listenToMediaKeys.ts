import type { MediaKeys } from "./types";

const SKIP_SEC = 10;

/** Hears the keys that the system shows for a page's video, and those of headsets. Answers the function that ends it. */
export const listenToMediaKeys = ({ play, pause, seekBy }: MediaKeys) => {
  const session = typeof navigator === "undefined" ? undefined : navigator.mediaSession;
  const set = (action: MediaSessionAction, handler: MediaSessionActionHandler | null) => {
    try {
      session?.setActionHandler(action, handler);
    } catch {
      // This browser doesn't have the key; it may have the others.
    }
  };
  const handlers: [MediaSessionAction, MediaSessionActionHandler][] = [
    ["play", play],
    ["pause", pause],
    ["seekbackward", ({ seekOffset }) => seekBy(-(seekOffset || SKIP_SEC))],
    ["seekforward", ({ seekOffset }) => seekBy(seekOffset || SKIP_SEC)],
  ];
  for (const [action, handler] of handlers) set(action, handler);
  return () => {
    for (const [action] of handlers) set(action, null);
  };
};
