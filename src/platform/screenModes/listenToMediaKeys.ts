import type { MediaKeys } from "./types";

const SKIP_SEC = 10;

/** Hears the keys that the system shows for what a page plays, and those of headsets. Answers the function that ends it. */
export const listenToMediaKeys = ({ play, pause, seekBy, next, previous, seekTo }: MediaKeys) => {
  const session = typeof navigator === "undefined" ? undefined : navigator.mediaSession;
  const set = (action: MediaSessionAction, handler: MediaSessionActionHandler | null) => {
    try {
      session?.setActionHandler(action, handler);
    } catch {
      // This browser doesn't have the key; it may have the others.
    }
  };
  const handlers: [MediaSessionAction, MediaSessionActionHandler | undefined][] = [
    ["play", play],
    ["pause", pause],
    ["seekbackward", ({ seekOffset }) => seekBy(-(seekOffset || SKIP_SEC))],
    ["seekforward", ({ seekOffset }) => seekBy(seekOffset || SKIP_SEC)],
    ["nexttrack", next],
    ["previoustrack", previous],
    ["seekto", seekTo && (({ seekTime }) => seekTo(seekTime ?? 0))],
  ];
  const answered = handlers.filter(([, handler]) => handler);
  for (const [action, handler] of answered) set(action, handler ?? null);
  return () => {
    for (const [action] of answered) set(action, null);
  };
};
