import { type RefObject, useEffect } from "react";
import { idle } from "../../platform/idle";

/**
 * Out of view, a row costs neither layout nor paint, and takes the height that it had. It stays in the page for Tab,
 * find and screen readers. `width` is what its height depends on.
 */
export const useRestOffScreen = (row: RefObject<HTMLElement | null>, width: number) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: with another width the row has another height
  useEffect(() => {
    const element = row.current;
    if (!element) return;
    const stop = idle(() => {
      const { style, offsetHeight } = element;
      style.containIntrinsicSize = `1px ${offsetHeight}px`;
      // Older television browsers don't know "auto", which follows the height from now on, and keep the line above.
      style.containIntrinsicSize = `auto 1px auto ${offsetHeight}px`;
      style.contentVisibility = "auto";
    });
    return () => {
      stop();
      element.style.contentVisibility = "visible";
    };
  }, [row, width]);
};
