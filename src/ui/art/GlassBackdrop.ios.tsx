import { BlurView } from "@react-native-community/blur";
import { StyleSheet } from "react-native";
import type { GlassBackdropProps } from "./glassBackdropProps";

/** Blurs what lies behind a glass panel; the panel's first child. */
export const GlassBackdrop = ({ radius = 24, amount = 18 }: GlassBackdropProps) => (
  <BlurView
    blurType="dark"
    blurAmount={amount}
    reducedTransparencyFallbackColor="rgba(16,19,26,0.92)"
    pointerEvents="none"
    style={[StyleSheet.absoluteFill, { borderRadius: radius, overflow: "hidden" }]}
  />
);
