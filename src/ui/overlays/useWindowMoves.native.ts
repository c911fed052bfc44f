/** Nothing scrolls under a popover of a native device: it covers the window. */
export const useWindowMoves = (_moved: () => void) => {};
