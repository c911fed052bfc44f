import type { ReactNode } from "react";
import { StyleSheet, View, type ViewProps } from "react-native";
import { onCanvas } from "../../navigation/onCanvas";
import { useLayout } from "../../ui/metrics/useLayout";

type PlayerCanvasProps = {
  zIndex: number;
  /** Whether the arrow keys move the focus among what it holds, instead of steering the video. */
  holdsArrows?: boolean;
  children: ReactNode;
};

// A page finds the player's controls by this mark.
const marked = { dataSet: { playerControls: "1" } } as ViewProps;

/** A click leaves the focus where it is, so that the space bar and the arrows go on steering the video. */
const keepsFocus = { onMouseDown: (event: { preventDefault(): void }) => event.preventDefault() } as ViewProps;

/** Lies over the whole picture, and lets presses through wherever it is empty. */
export const PlayerCanvas = ({ zIndex, holdsArrows = true, children }: PlayerCanvasProps) => {
  const { tvUnit } = useLayout();
  const size = `${100 / tvUnit}%` as const;
  return (
    <View
      {...keepsFocus}
      {...(holdsArrows && marked)}
      pointerEvents="box-none"
      style={[styles.canvas, { width: size, height: size, zIndex }, onCanvas(tvUnit)]}
    >
      {children}
    </View>
  );
};

const styles = StyleSheet.create({ canvas: { position: "absolute", left: 0, top: 0 } });
