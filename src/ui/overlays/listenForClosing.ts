type CloseWatcher = { onclose: (() => void) | null; destroy(): void };

/**
 * Lets an Android phone's Back close what is open instead of leaving the page below it. Browsers without such watchers
 * have no Back key either, or, as computers, an Escape key that does.
 */
const watchBack = (close: () => boolean) => {
  const { CloseWatcher } = globalThis as { CloseWatcher?: new () => CloseWatcher };
  if (!CloseWatcher || !matchMedia("(pointer: coarse)").matches) return;
  let watcher: CloseWatcher;
  const watch = () => {
    watcher = new CloseWatcher();
    watcher.onclose = () => {
      // Each one answers once, and there may be more to close.
      watch();
      close();
    };
  };
  watch();
  return () => watcher.destroy();
};

/** Calls `close` once for each press of Escape that nobody has answered. */
export const listenForClosing = (close: () => boolean) => {
  const answer = (event: KeyboardEvent) => {
    if (event.key !== "Escape" || event.repeat || event.isComposing || event.defaultPrevented) return;
    if (close()) event.preventDefault();
  };
  window.addEventListener("keydown", answer);
  const stopWatching = watchBack(close);
  return () => {
    window.removeEventListener("keydown", answer);
    stopWatching?.();
  };
};
