/*
 * The props shared by the native and the page version of FadeView.
 */
import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";

export type FadeViewProps = {
  opacity: number;
  /** In ms. */
  duration: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
};
