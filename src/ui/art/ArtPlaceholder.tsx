/*
 * Draws a faint gradient box with the size and corners that a picture would have. Without an alt
 * text it has neither role nor label. The caller's style comes last, so it wins over the rest.
 */
import { StyleSheet } from "react-native";
import { Box } from "../primitives/Box";
import { web } from "../theme/web";
import type { ArtProps } from "./artProps";

/** Stands where there is no picture. */
export const ArtPlaceholder = ({ alt, width, height, radius, style, testID }: ArtProps) => (
  <Box
    testID={testID}
    role={alt ? "img" : undefined}
    aria-label={alt || undefined}
    style={[styles.fill, { width, height: height === "auto" ? undefined : height, borderRadius: radius }, style]}
  />
);

const styles = StyleSheet.create({
  fill: {
    backgroundColor: "rgba(255,255,255,0.06)",
    ...web({ backgroundImage: "linear-gradient(135deg, rgba(255,255,255,0.08), rgba(255,255,255,0.02))" }),
  },
});
