import { attempt } from "./decodesType";
import type { BrowserMedia } from "./types";

/** Asks the page anew: a screen may have been plugged in since. */
export const browserMedia = (): BrowserMedia => {
  if (typeof document === "undefined") return {};
  const element = document.createElement("video");
  const { MediaSource } = globalThis;
  return {
    canPlayType: (type) => element.canPlayType(type),
    ...(MediaSource && { isTypeSupported: (type) => MediaSource.isTypeSupported(type) }),
    hdrScreen: attempt(() => matchMedia("(dynamic-range: high)").matches),
  };
};
