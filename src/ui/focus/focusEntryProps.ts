import type { ViewProps } from "react-native";
import type { TapNode } from "../press/types";

export interface FocusEntryProps extends ViewProps {
  /** The control that takes the focus when it comes in from outside; without one, the nearest does. */
  target: TapNode | null;
}
