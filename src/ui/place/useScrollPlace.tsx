import { useLayoutEffect, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { scrollerAround } from "./scrollerAround";
import { SCROLLED, type ScrollPlace } from "./scrollPlace";
import { useVisit } from "./visitContext";

/** Comes before the rows of the page, which look at once whether they are in view. */
const Start = () => {
  const kept = useVisit()?.kept;
  const mark = useRef<View>(null);
  useLayoutEffect(() => {
    const scroller = scrollerAround(mark.current);
    if (!kept || !scroller) return;
    scroller.scrollTop = Number(kept.get(SCROLLED) ?? 0);
    return () => void kept.set(SCROLLED, scroller.scrollTop);
  }, [kept]);
  return <View ref={mark} style={styles.mark} />;
};

const place: ScrollPlace = { start: <Start /> };

/** Lets a page begin where the user left it. */
export const useScrollPlace = () => place;

const styles = StyleSheet.create({ mark: { position: "absolute" } });
