/** Calls `close` once for each press of Escape that nobody has answered. */
export const listenForClosing = (close: () => boolean) => {
  const answer = (event: KeyboardEvent) => {
    if (event.key !== "Escape" || event.repeat || event.isComposing || event.defaultPrevented) return;
    if (close()) event.preventDefault();
  };
  window.addEventListener("keydown", answer);
  return () => window.removeEventListener("keydown", answer);
};
