/** Tells whoever listens, in the order in which they came. One that comes or goes meanwhile changes nothing. */
export const createSignal = <Notice = void>() => {
  const listeners = new Set<(notice: Notice) => void>();
  return {
    /** Answers the function that ends it. */
    listen(listener: (notice: Notice) => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    tell(notice: Notice) {
      for (const listener of [...listeners]) listener(notice);
    },
  };
};
