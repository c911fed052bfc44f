/*
 * Centres its children on a canvas laid over the window. The outer View covers the window, the
 * inner one has the canvas's size and is fitted by tvUnit.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { onCanvas } from "../../../ui/metrics/onCanvas";
import { useCanvasSize } from "../../../ui/metrics/useCanvasSize";
import { useLayout } from "../../../ui/metrics/useLayout";
import { layerStyles } from "../../../ui/overlays/layerStyles";

/** Covers the whole window, whatever the page below has scrolled to. */
export const WindowStage = ({ children }: { children: ReactNode }) => {
  // useCanvasSize in the style below is a hook as well, so that View can't become conditional.
  const { tvUnit } = useLayout();
  return (
    <View style={layerStyles.window}>
      <View style={[styles.stage, useCanvasSize(), onCanvas(tvUnit)]}>{children}</View>
    </View>
  );
};

const styles = StyleSheet.create({ stage: { alignItems: "center", justifyContent: "center" } });
