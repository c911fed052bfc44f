import type { Ref } from "react";
import type { View, ViewProps } from "react-native";

export interface FocusTrapProps extends ViewProps {
  ref?: Ref<View>;
  /** The directions in which the focus can't leave: all by default. */
  ways?: readonly ("up" | "down" | "left" | "right")[];
}
