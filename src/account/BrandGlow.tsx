/*
 * Paints two radial gradients over the area of its container, one from the top left and one from
 * the bottom right, while letting pointer events through and staying hidden from screen readers.
 */
import { StyleSheet } from "react-native";
import { Box } from "../ui/primitives/Box";
import { web } from "../ui/theme/web";

/** The brand's two colours, shining in from the corners. */
export const BrandGlow = () => <Box aria-hidden pointerEvents="none" style={styles.glow} />;

const styles = StyleSheet.create({
  glow: {
    position: "absolute",
    left: 0,
    right: 0,
    top: 0,
    bottom: 0,
    ...web({
      backgroundImage:
        "radial-gradient(58% 80% at 14% 8%, rgba(92,200,255,0.2), rgba(92,200,255,0)), " +
        "radial-gradient(58% 80% at 88% 94%, rgba(143,123,255,0.26), rgba(143,123,255,0))",
    }),
  },
});
