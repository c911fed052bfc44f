import { useLayoutEffect, useMemo, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { isTizenBuild } from "../metrics/platform";
import { type KeptScroll, SCROLLED } from "./keptScroll";
import { scrollAsItGrows } from "./scrollAsItGrows";
import { useVisit } from "./visitContext";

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
