import { useLayoutEffect, useMemo, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { isTizenBuild } from "../metrics/platform";
import { type KeptScroll, SCROLLED } from "./keptScroll";
import { useVisit } from "./visitContext";

const PATIENCE_MS = 2500;

/** Brings a page that is still loading to where it stood, unless the user moves it first. Answers what ends that. */
const scrollAsItGrows = (scroller: Element, y: number) => {
  const content = scroller.firstElementChild;
  if (!content || scroller.scrollTop >= y - 1) return () => {};
  const growth = new ResizeObserver(() => {
    scroller.scrollTop = y;
    if (scroller.scrollTop >= y - 1) stop();
  });
  const moves = ["wheel", "pointerdown", "keydown"] as const;
  const stop = () => {
    clearTimeout(timer);
    growth.disconnect();
    for (const move of moves) removeEventListener(move, stop, true);
  };
  const timer = setTimeout(stop, PATIENCE_MS);
  for (const move of moves) addEventListener(move, stop, true);
  growth.observe(content);
  return stop;
};

/** The mark stands right in the content of what scrolls. To look for that by its styles would have them all worked out. */
const scrollerOf = (mark: unknown) => (mark as Element | null)?.parentElement?.parentElement;

/** Comes before the rows of the page, which look at once whether they are in view. */
const Start = () => {
  const visit = useVisit();
  const mark = useRef<View>(null);
  useLayoutEffect(() => {
    const scroller = scrollerOf(mark.current);
    if (!visit || !scroller) return;
    const { kept } = visit;
    const y = Number(kept.get(SCROLLED) ?? 0);
    if (y > 0) scroller.scrollTop = y;
    // After a reload of the browser's page, there is nothing yet to scroll.
    const stop = y > 0 && !isTizenBuild() ? scrollAsItGrows(scroller, y) : undefined;
    return () => {
      stop?.();
      kept.set(SCROLLED, scroller.scrollTop);
    };
  }, [visit]);
  return <View ref={mark} style={styles.mark} />;
};

const start = <Start />;

/** Lets a page begin where the user left it. */
export const useKeptScroll = (): KeptScroll => {
  const kept = useVisit()?.kept;
  return useMemo(() => ({ start, scrolledTo: (y) => void kept?.set(SCROLLED, y) }), [kept]);
};

const styles = StyleSheet.create({ mark: { position: "absolute" } });
