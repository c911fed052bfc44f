/*
 * What both versions of Box accept: accessibility props, pointer events, ids, children and a
 * style.
 */
import type { ReactNode } from "react";
import type { AccessibilityProps, StyleProp, ViewProps, ViewStyle } from "react-native";

export type BoxProps = AccessibilityProps &
  Pick<ViewProps, "pointerEvents" | "nativeID" | "testID"> & {
    children?: ReactNode;
    style?: StyleProp<ViewStyle>;
  };
