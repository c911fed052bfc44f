import { useLayoutEffect, useMemo, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { isTizenBuild } from "../metrics/platform";
import { type KeptScroll, SCROLLED } from "./keptScroll";
import { scrollAsItGrows } from "./scrollAsItGrows";
import { scrollerAround } from "./scrollerAround";
import { useVisit } from "./visitContext";

/** Comes before the rows of the page, which look at once whether they are in view. */
const Start = () => {
  const visit = useVisit();
  const mark = useRef<View>(null);
  useLayoutEffect(() => {
    const scroller = scrollerAround(mark.current);
    if (!visit || !scroller) return;
    const { kept } = visit;
    const y = Number(kept.get(SCROLLED) ?? 0);
    scroller.scrollTop = y;
    // After a reload of the browser's page, there is nothing yet to scroll.
    const stop = isTizenBuild() ? undefined : scrollAsItGrows(scroller, y);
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
