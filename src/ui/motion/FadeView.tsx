import { View } from "react-native";
import { web } from "../theme/web";
import type { FadeViewProps } from "./fadeViewProps";

/** Moves to the opacity it is given. */
export const FadeView = ({ opacity, duration, style, ...rest }: FadeViewProps) => {
  // Only "none" ends a fade that is under way.
  const transition = duration ? `opacity ${duration}ms ease-in-out` : "none";
  return <View {...rest} style={[style, { opacity }, web({ transition })]} />;
};
