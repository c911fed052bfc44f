import type { ReactNode } from "react";
import type { AccessibilityProps, StyleProp, TextStyle } from "react-native";

export type TextProps = AccessibilityProps & {
  children?: ReactNode;
  size?: number;
  weight?: TextStyle["fontWeight"];
  color?: string;
  mono?: boolean;
  /** Cut to this many lines. */
  lines?: number;
  /** For text on pictures; browsers only. */
  shadow?: boolean;
  style?: StyleProp<TextStyle>;
  /** Which heading of the page it is, from 1; browsers only, and only with the role "heading". */
  "aria-level"?: number;
  nativeID?: string;
  testID?: string;
};
