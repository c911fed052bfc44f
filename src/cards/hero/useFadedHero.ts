import { useEffect, useEffectEvent, useState } from "react";
import { fadeDuration } from "../../ui/motion/slideTimings";
import { useReducedMotion } from "../../ui/motion/useReducedMotion";

/** Lets the text of one hero fade out before the next one's fades in. */
export const useFadedHero = <Hero extends { id: string }>(hero: Hero | undefined) => {
  const duration = fadeDuration(useReducedMotion()) / 2;
  const [shown, setShown] = useState(hero);
  // The first one, and a newer record of the one on show, need no fade.
  if (hero && hero !== shown && (!shown || hero.id === shown.id)) setShown(hero);

  const nextId = hero && shown && hero.id !== shown.id ? hero.id : undefined;
  const showNext = useEffectEvent(() => setShown(hero));
  useEffect(() => {
    if (nextId === undefined) return;
    const timer = setTimeout(() => showNext(), duration);
    return () => clearTimeout(timer);
  }, [nextId, duration]);

  return { shown, opacity: nextId === undefined ? 1 : 0, duration };
};
