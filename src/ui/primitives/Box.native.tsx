import { View } from "react-native";
import type { BoxProps } from "./boxProps";
import { liveRegion } from "./liveRegion";

/** A plain box, for what stands on every card. */
export const Box = (props: BoxProps) => <View {...props} accessibilityLiveRegion={liveRegion(props)} />;
