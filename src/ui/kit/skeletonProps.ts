/*
 * Optional size, corner radius and style of a skeleton.
 */
import type { DimensionValue, StyleProp, ViewStyle } from "react-native";

export type SkeletonProps = {
  width?: DimensionValue;
  height?: DimensionValue;
  radius?: number;
  style?: StyleProp<ViewStyle>;
};
