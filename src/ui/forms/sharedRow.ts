import type { ViewStyle } from "react-native";

/** Fields stand side by side as long as each of them has this width. */
const LEAST_WIDTH = 280;

export const sharedRow: ViewStyle = { flexGrow: 1, flexShrink: 1, flexBasis: LEAST_WIDTH };
