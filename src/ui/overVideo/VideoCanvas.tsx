import { type ReactNode, useLayoutEffect, useRef } from "react";
import { StyleSheet, View, type ViewProps } from "react-native";
import { onTV } from "../metrics/platform";
import { fill } from "../theme/fill";
import { useVisit } from "../visit/visitContext";

type VideoCanvasProps = {
  zIndex: number;
  /** Whether the arrow keys move the focus among what it holds, instead of steering the video. */
  holdsArrows?: boolean;
  children: ReactNode;
};

// A page finds the player's controls by this mark.
const marked = { dataSet: { playerControls: "1" } } as ViewProps;

/** Controls over a video go by themselves: whoever had reached one by keyboard finds the focus there again. */
const useFocusKept = () => {
  const visit = useVisit();
  const hasFocus = useRef(false);
  useLayoutEffect(
    () => () => {
      // A television's go back to the one that is named.
      if (hasFocus.current && !onTV()) visit?.letGo();
    },
    [visit],
  );
  const note = (isInside: boolean) => () => {
    hasFocus.current = isInside;
  };
  return { onFocus: note(true), onBlur: note(false) };
};

/** Lies over the whole picture, and lets presses through wherever it is empty. */
export const VideoCanvas = ({ zIndex, holdsArrows = true, children }: VideoCanvasProps) => (
  <View {...(holdsArrows && marked)} {...useFocusKept()} pointerEvents="box-none" style={[styles.canvas, { zIndex }]}>
    {children}
  </View>
);

const styles = StyleSheet.create({ canvas: fill });
