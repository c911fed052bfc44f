/*
 * Lays two rectangles of full size over each other, each filled with a gradient that fades to
 * nothing. The blue starts at the top left and is gone halfway across and 60% down; the violet
 * starts at the bottom right and is gone halfway across and 40% down.
 */
import { StyleSheet } from "react-native";
import { Definitions, LinearGradient, Rect, Stop, Vector } from "../../ui/art/Vector";

/** The brand's two colours, shining in from opposite corners. */
export const BrandGlow = () => (
  <Vector width="100%" height="100%" style={styles.glow}>
    <Definitions>
      <LinearGradient id="glowFromAbove" x1="0" y1="0" x2="0.5" y2="0.6">
        <Stop offset="0" stopColor="#5cc8ff" stopOpacity={0.24} />
        <Stop offset="1" stopColor="#5cc8ff" stopOpacity={0} />
      </LinearGradient>
      <LinearGradient id="glowFromBelow" x1="1" y1="1" x2="0.5" y2="0.4">
        <Stop offset="0" stopColor="#8f7bff" stopOpacity={0.32} />
        <Stop offset="1" stopColor="#8f7bff" stopOpacity={0} />
      </LinearGradient>
    </Definitions>
    <Rect width="100%" height="100%" fill="url(#glowFromAbove)" />
    <Rect width="100%" height="100%" fill="url(#glowFromBelow)" />
  </Vector>
);

const styles = StyleSheet.create({ glow: { position: "absolute", left: 0, top: 0 } });
