type Wanted = {
  width: number;
  /** What the clock of a phone takes of its upper edge. */
  top: number;
};

/** A sheet as wide as a phone, and a panel that leaves a margin elsewhere. */
export const modalSize = (window: { width: number; height: number }, phone: boolean, { width, top }: Wanted) => ({
  width: phone ? window.width : Math.min(width, window.width - 32),
  maxHeight: window.height - (phone ? 40 + top : 80),
});
