import { StyleSheet } from "react-native";
import { Box } from "../primitives/Box";
import { web } from "../theme/web";
import type { SkeletonProps } from "./skeletonProps";

/** Stands where something is still loading. */
export const Skeleton = ({ width, height, radius = 14, style }: SkeletonProps) => (
  <Box aria-hidden style={[styles.block$raw, { width, height, borderRadius: radius }, style]} />
);

const styles = StyleSheet.create({
  // Only a "$raw" sheet takes an animation that the page names.
  block$raw: web({
    backgroundColor: "rgba(255,255,255,0.06)",
    backgroundImage:
      "linear-gradient(90deg, rgba(255,255,255,0.04) 0%, rgba(255,255,255,0.1) 50%, rgba(255,255,255,0.04) 100%)",
    backgroundSize: "200% 100%",
    animation: "velmoriaShimmer 1.4s ease-in-out infinite",
  }),
});
