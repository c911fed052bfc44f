import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { fill } from "../theme/fill";
import { web } from "../theme/web";

/** Covers the whole window, whatever the page below has scrolled to. */
export const WindowStage = ({ zIndex, children }: { zIndex?: number; children: ReactNode }) => (
  <View style={[styles.window, { zIndex }]}>{children}</View>
);

const styles = StyleSheet.create({
  window: { ...fill, alignItems: "center", justifyContent: "center", ...web({ position: "fixed" }) },
});
