import { useCallback, useEffect, useState } from "react";
import { useFocusWithin } from "../../navigation/useFocusWithin";
import { useSettings } from "../../source/SettingsProvider";
import { autoplayDelay } from "../../ui/motion/slideTimings";
import { useReducedMotion } from "../../ui/motion/useReducedMotion";
import { useKept } from "../../ui/visit/useKept";

/**
 * Which of the featured items is on show. It moves on by itself, and waits anew after every step. While `hold`, on the
 * block that shows it, has the focus, it stays: a press is meant for what was read.
 */
export const useHeroRotation = (count: number, paused = false) => {
  const settings = useSettings();
  const delay = autoplayDelay(useReducedMotion());
  const [raw, setRaw] = useKept("hero", 0);
  const [isHeld, setHeld] = useState(false);
  const hold = useFocusWithin(true, setHeld);
  const turns = settings?.heroAutoplay !== false && !paused && !isHeld && count > 1;

  useEffect(() => {
    if (!turns) return;
    const timer = setTimeout(() => setRaw((raw + 1) % count), delay);
    return () => clearTimeout(timer);
  }, [turns, raw, count, delay, setRaw]);

  const onStep = useCallback(
    (delta: number) => setRaw((now) => (count ? ((now % count) + delta + count) % count : now)),
    [count, setRaw],
  );
  return { index: count ? raw % count : 0, onStep, onGo: setRaw as (index: number) => void, hold };
};
