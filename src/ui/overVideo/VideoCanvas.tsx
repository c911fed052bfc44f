import type { ReactNode } from "react";
import { StyleSheet, View, type ViewProps } from "react-native";
import { onCanvas } from "../metrics/onCanvas";
import { useLayout } from "../metrics/useLayout";

type VideoCanvasProps = {
  zIndex: number;
  /** Whether the arrow keys move the focus among what it holds, instead of steering the video. */
  holdsArrows?: boolean;
  children: ReactNode;
};

// A page finds the player's controls by this mark.
const marked = { dataSet: { playerControls: "1" } } as ViewProps;

/** Lies over the whole picture, and lets presses through wherever it is empty. */
export const VideoCanvas = ({ zIndex, holdsArrows = true, children }: VideoCanvasProps) => {
  const { tvUnit } = useLayout();
  const size = `${100 / tvUnit}%` as const;
  return (
    <View
      {...(holdsArrows && marked)}
      pointerEvents="box-none"
      style={[styles.canvas, { width: size, height: size, zIndex }, onCanvas(tvUnit)]}
    >
      {children}
    </View>
  );
};

const styles = StyleSheet.create({ canvas: { position: "absolute", left: 0, top: 0 } });
