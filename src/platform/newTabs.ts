type Click = Pick<MouseEvent, "button" | "ctrlKey" | "metaKey" | "shiftKey" | "target">;

/** Runs when a link of the app, "#/title/1", is about to open in a tab or window of its own. */
export const onNewTab = (listener: (hash: string) => void) => {
  const hear = ({ button, ctrlKey, metaKey, shiftKey, target }: Click) => {
    if (button !== 1 && !ctrlKey && !metaKey && !shiftKey) return;
    const hash = (target as Element | null)?.closest?.("a[href^='#']")?.getAttribute("href");
    if (hash) listener(hash);
  };
  // Capturing: controls keep their clicks to themselves. The middle button has an event of its own.
  for (const kind of ["click", "auxclick"] as const) globalThis.document?.addEventListener(kind, hear, true);
};
