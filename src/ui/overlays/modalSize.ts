/** A sheet as wide as a phone, and a panel that leaves a margin elsewhere. */
export const modalSize = (window: { width: number; height: number }, phone: boolean, width: number) => ({
  width: phone ? window.width : Math.min(width, window.width - 32),
  maxHeight: window.height - (phone ? 40 : 80),
});
