import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";

export type PulseProps = {
  /** How long one breath takes. */
  ms: number;
  active?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};
