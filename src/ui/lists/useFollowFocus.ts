import { type RefObject, useLayoutEffect } from "react";
import { focusVisible } from "../focus/focusVisible";
import { showFocused } from "../spatial/showFocused";

/** Scrolls a strip after its focused card when that has moved: an episode seen to its end brings its series to the front. */
export const useFollowFocus = (strip: RefObject<HTMLElement | null>, order: string) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another order moves the card
  useLayoutEffect(() => {
    const card = document.activeElement;
    if (!(card instanceof HTMLElement) || !strip.current?.contains(card) || !focusVisible(card)) return;
    const view = strip.current.getBoundingClientRect();
    const { left, right } = card.getBoundingClientRect();
    if (left < view.left || right > view.right) showFocused(card, "left", true);
  }, [strip, order]);
};
