import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { onCanvas } from "../metrics/onCanvas";
import { isWeb } from "../metrics/platform";
import { useLayout } from "../metrics/useLayout";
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
  window: {
    left: 0,
    right: 0,
    top: 0,
    bottom: 0,
    ...(isWeb ? web({ position: "fixed" }) : { position: "absolute" }),
  },
  stage: { alignItems: "center", justifyContent: "center" },
});
