import type { ReactNode } from "react";
import { StyleSheet, View, type ViewProps } from "react-native";
import { fill } from "../theme/fill";

type VideoCanvasProps = {
  zIndex: number;
  /** Whether the arrow keys move the focus among what it holds, instead of steering the video. */
  holdsArrows?: boolean;
  children: ReactNode;
};

// A page finds the player's controls by this mark.
const marked = { dataSet: { playerControls: "1" } } as ViewProps;

/** Lies over the whole picture, and lets presses through wherever it is empty. */
export const VideoCanvas = ({ zIndex, holdsArrows = true, children }: VideoCanvasProps) => (
  <View {...(holdsArrows && marked)} pointerEvents="box-none" style={[styles.canvas, { zIndex }]}>
    {children}
  </View>
);

const styles = StyleSheet.create({ canvas: fill });
