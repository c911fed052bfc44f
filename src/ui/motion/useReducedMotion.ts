import { useSyncExternalStore } from "react";

const wish = () => globalThis.matchMedia?.("(prefers-reduced-motion: reduce)");

const subscribe = (changed: () => void) => {
  const query = wish();
  query?.addEventListener("change", changed);
  return () => query?.removeEventListener("change", changed);
};

/** The same outside of components. */
export const wantsLessMotion = () => wish()?.matches ?? false;

/** Whether the system asks for less motion. */
export const useReducedMotion = () => useSyncExternalStore(subscribe, wantsLessMotion);
