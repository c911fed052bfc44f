import type { ReactNode } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { onCanvas } from "../../../navigation/onCanvas";
import { useLayout } from "../../../ui/metrics/useLayout";
import { layerStyles } from "../../../ui/overlays/layerStyles";

/** The window in the pixels that a layer is drawn in: on televisions those of their canvas. */
export const useStageSize = () => {
  const window = useWindowDimensions();
  const { tvUnit } = useLayout();
  return { width: window.width / tvUnit, height: window.height / tvUnit };
};

/** Covers the whole window, whatever the page below has scrolled to. */
export const WindowStage = ({ children }: { children: ReactNode }) => {
  const { tvUnit } = useLayout();
  return (
    <View style={layerStyles.window}>
      <View style={[styles.stage, useStageSize(), onCanvas(tvUnit)]}>{children}</View>
    </View>
  );
};

const styles = StyleSheet.create({ stage: { alignItems: "center", justifyContent: "center" } });
