import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { onCanvas } from "../metrics/onCanvas";
import { useLayout } from "../metrics/useLayout";
import { fill } from "../theme/fill";
import { web } from "../theme/web";

/** Covers the whole window, whatever the page below has scrolled to. Televisions draw it in their canvas' pixels. */
export const WindowStage = ({ zIndex, children }: { zIndex?: number; children: ReactNode }) => {
  const { tvUnit } = useLayout();
  const size = `${100 / tvUnit}%` as const;
  return (
    <View style={[styles.window, { zIndex }]}>
      <View style={[styles.stage, { width: size, height: size }, onCanvas(tvUnit)]}>{children}</View>
    </View>
  );
};

const styles = StyleSheet.create({
  window: { ...fill, ...web({ position: "fixed" }) },
  stage: { alignItems: "center", justifyContent: "center" },
});
