import { useCallback, useEffect, useMemo, useRef, useState } from "react";
import type { View } from "react-native";
import { useFocusWithin } from "../../navigation/useFocusWithin";
import { useAppVisible } from "../../source/hooks/useAppVisible";
import { useSettings } from "../../source/SettingsProvider";
import { focusVisible } from "../../ui/focus/focusVisible";
import { autoplayDelay } from "../../ui/motion/slideTimings";
import { useReducedMotion } from "../../ui/motion/useReducedMotion";
import { measureAnchorThen } from "../../ui/overlays/anchor";
import { useKept } from "../../ui/visit/useKept";

/** What the block that shows the item has to wear: it stays while the user goes through its buttons by keys. */
const useHold = (setHeld: (isHeld: boolean) => void) => {
  const block = useRef<View>(null);
  const within = useFocusWithin(true, setHeld);
  const hold = useMemo(
    () => ({
      ...within,
      ref: block,
      // A click leaves the focus, too, where nobody sees it.
      onFocus: ({ target }: { target: unknown }) => {
        if (focusVisible(target as Parameters<typeof focusVisible>[0])) within?.onFocus();
      },
    }),
    [within],
  );
  return { block, hold };
};

/**
 * Which of the featured items is on show. It moves on by itself while somebody can see it, and waits anew after every
 * step. While `hold` has the focus, it stays: a press is meant for what was read.
 */
export const useHeroRotation = (count: number, paused = false) => {
  const settings = useSettings();
  const delay = autoplayDelay(useReducedMotion());
  const [raw, setRaw] = useKept("hero", 0);
  const [isHeld, setHeld] = useState(false);
  const { block, hold } = useHold(setHeld);
  const isVisible = useAppVisible();
  const turns = settings?.heroAutoplay !== false && isVisible && !paused && !isHeld && count > 1;

  useEffect(() => {
    if (!turns) return;
    const turn = () =>
      measureAnchorThen(block.current, (place) => {
        // Each turn has the whole page drawn anew, which is a waste where the block is scrolled out of sight.
        if (!place || place.top + place.height >= 0) setRaw((raw + 1) % count);
      });
    const timer = setInterval(turn, delay);
    return () => clearInterval(timer);
  }, [turns, raw, count, delay, setRaw, block]);

  const onStep = useCallback(
    (delta: number) => setRaw((now) => (count ? ((now % count) + delta + count) % count : now)),
    [count, setRaw],
  );
  return { index: count ? raw % count : 0, onStep, onGo: setRaw as (index: number) => void, hold };
};
